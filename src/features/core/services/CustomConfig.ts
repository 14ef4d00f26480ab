import { NuvState } from '@navigation/state';

export type HomeStateConfig = Pick<NuvState, 'url' | 'cache' | 'loadComponent'>;

let home: HomeStateConfig = { url: '/home', cache: false };

/** Lets a credit union's own build put its home screen in place of the ordinary one, before the states are made known. */
export const CustomConfig = {
  setCustomHome(stateConfig: HomeStateConfig): void {
    if (!stateConfig) throw new Error('Must provide home state config!');
    home = stateConfig;
  },

  getHomeStateConfig(): HomeStateConfig {
    return home;
  },
};
