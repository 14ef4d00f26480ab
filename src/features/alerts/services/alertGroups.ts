import { Properties } from '@common/properties';
import { madeFrom } from '@common/shape';
import { ALERT_STATUSES, AlertEntry } from './alertEntries';
import { AlertGroup } from './memberConfig';

/** The entries of one group, each type once; all of them for the empty id. "0" is a group like any other. */
export function filterAlerts(
  entries: readonly AlertEntry[],
  groups: readonly AlertGroup[],
  filterId: string,
): readonly AlertEntry[] {
  if (filterId === '') return entries;
  const group = groups.findLast(({ id }) => String(id) === filterId);
  const typeNames = group?.alertTypeInfos.map(({ alertType }) => alertType.typeName) ?? [];
  const byType = new Map(entries.map((entry) => [entry.alertTypeName, entry]));
  const found = [...byType.values()].filter(({ alertTypeName }) => typeNames.includes(alertTypeName));
  return madeFrom([entries], found);
}

/** One list for each status. */
export function sectionsOf(entries: readonly AlertEntry[]): AlertEntry[][] {
  return ALERT_STATUSES.map((status) => entries.filter(({ alertStatus }) => alertStatus === status));
}

/** The group of all alerts comes first. Only a member known to be no small business loses the groups of those. */
export function orderGroups(groups: readonly AlertGroup[], isKVRTUser: boolean | undefined): AlertGroup[] {
  const offered = groups.filter(({ isKVRTOnly }) => !(isKVRTOnly && isKVRTUser === false));
  const all = offered.findLast(({ isAllGroup }) => isAllGroup);
  return all ? madeFrom([offered], [all, ...offered.filter((group) => group !== all)]) : offered;
}

export function groupTitle({ id, isAllGroup }: AlertGroup, texts: Properties): string {
  return texts.getText(isAllGroup ? 'AlertsGroup.All.Title' : `AlertsGroup${id}.Title`);
}
