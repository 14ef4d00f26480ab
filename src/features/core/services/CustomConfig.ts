import { NuvState } from '@navigation/state';

export interface HomeStateConfig extends Pick<NuvState, 'url' | 'cache' | 'loadComponent'> {
  /** On a tablet the side menu stays beside this home, which otherwise takes the whole width. */
  readonly keepsSideMenu?: boolean;
}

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
