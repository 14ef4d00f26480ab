import { Properties } from '@common/properties';
import { joined, madeFrom } from '@common/shape';
import { contactsOf } from './contacts';
import { AlertConfig, AlertTypeInfo, MemberConfig } from './memberConfig';

/** In the order in which the member sees them. */
export const ALERT_STATUSES = ['active', 'incomplete', 'inactive'] as const;
export type AlertStatus = (typeof ALERT_STATUSES)[number];

/** An alert that the credit union offers, with what the member has made of it. Its texts are markup. */
export interface AlertEntry extends AlertTypeInfo {
  readonly alertTypeName: string;
  readonly title: string;
  readonly description: string;
  readonly actionLabel: string;
  readonly alertStatus: AlertStatus;
  /** What the member has saved; null while the alert is inactive. */
  readonly alertConfigs: AlertConfig | null;
}

/** A type that stands in two groups gives two entries. */
export function alertEntries({ alertGroups, alertsConfig }: MemberConfig, texts = new Properties()): AlertEntry[] {
  const groups = alertGroups.filter(({ isAllGroup }) => isAllGroup === false);
  const offered = joined(groups.map(({ alertTypeInfos }) => alertTypeInfos));
  return madeFrom([groups, offered], offered).map((info) => {
    const { typeName } = info.alertType;
    return {
      ...info,
      alertTypeName: typeName,
      title: texts.getText(`${typeName}.Title`),
      description: texts.getText(`${typeName}.Desc`),
      actionLabel: texts.getText(`${typeName}.Action.Label`),
      ...standing(alertsConfig.alertConfigs.filter(({ type }) => type === typeName)),
    };
  });
}

export function countByStatus(entries: readonly AlertEntry[]): Record<AlertStatus, number> {
  const count = (status: AlertStatus) => entries.filter(({ alertStatus }) => alertStatus === status).length;
  return { active: count('active'), incomplete: count('incomplete'), inactive: count('inactive') };
}

/** An alert is active only while it reaches somebody. */
function standing(saved: readonly AlertConfig[]): Pick<AlertEntry, 'alertStatus' | 'alertConfigs'> {
  const active = saved.findLast((config) => contactsOf(config).some(({ enabled }) => enabled));
  if (active) return { alertStatus: 'active', alertConfigs: active };
  const last = saved.at(-1);
  return last ? { alertStatus: 'incomplete', alertConfigs: last } : { alertStatus: 'inactive', alertConfigs: null };
}
