import { Provider } from '@angular/core';
import { Screen, Values } from '@navigation/screen';

/** For a screen that is tested without the router: it is on view, and `resolved` answers with these values. */
export function onScreen(values: Values): Provider {
  const screen = new Screen({ name: 'app.tested' }, {}, Object);
  screen.values = values;
  screen.isShown.set(true);
  return { provide: Screen, useValue: screen };
}
