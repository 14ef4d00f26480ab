/*
 * A launch item for the server's Scheduled page, opened for signed-in members.
 */
import { LaunchItem } from '@core/launchItem';
import { VIEW_TYPES } from '@nuv';

export const SCHEDULED_PAGE: LaunchItem = {
  authenticate: true,
  feature: 'Scheduled',
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  path: '',
  serverPath: '/OnlineBanking/Scheduled',
};
