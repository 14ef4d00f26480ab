import { isFrench } from '@common/spoken';
import { NuvState } from '@navigation/state';

/** Says that a part of the app is still to come. */
export function notYet(): string {
  return isFrench() ? 'Cette partie de l’app n’est pas encore prête.' : 'This part of the app is not ready yet.';
}

type Title = readonly [english: string, french: string];

/**
 * Holds the places of a feature that menus, banners, the shell and other screens lead to, until it brings its screens.
 * The addresses are given by the states' names below `app`; a state with others below it opens the first of them.
 */
export function placeholders([english, french]: Title, urls: Readonly<Record<string, string>>): NuvState[] {
  return Object.entries(urls).map(([name, url]): NuvState => {
    const first = Object.keys(urls).find((other) => other.startsWith(`${name}.`));
    if (first) return { name: `app.${name}`, url, redirectTo: `app.${first}` };
    return {
      name: `app.${name}`,
      url,
      cache: false,
      loadComponent: () => import('./controllers/NotYetController').then((file) => file.NotYetController),
      resolve: { title: () => (isFrench() ? french : english) },
    };
  });
}
