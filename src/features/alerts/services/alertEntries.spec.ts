/*
 * Checks how a configuration becomes alert entries, and how entries and groups are then counted,
 * filtered and ordered. The entries come from alertEntries first, since countByStatus and
 * filterAlerts work on its result, while orderGroups needs only the groups.
 */
import { EMAIL, PHONE, configuration } from '../testing/configuration';
import { alertEntries, countByStatus } from './alertEntries';
import { filterAlerts, orderGroups } from './alertGroups';

const OFF = { ...EMAIL, enabled: false };

it.each([
  ['nothing saved', [], 'inactive', undefined],
  ['no contact', [{}], 'incomplete', 0],
  ['no contact that is surely on', [{ emails: [OFF], phones: [{ ...PHONE, enabled: null }] }], 'incomplete', 0],
  ['one contact on', [{ emails: [OFF], phones: [PHONE] }], 'active', 0],
  ['several saved', [{ emails: [EMAIL] }, { phones: [PHONE] }, {}], 'active', 1],
])('the status of an alert with %s', (_, saved, status, id) => {
  // The position in the table becomes the id, so the expected id tells which saved alert was
  // picked. With several saved, 1 wins over the later 2, because 2 reaches nobody.
  const alertConfigs = saved.map((contacts, alertConfigId) => ({ alertConfigId, type: 'ONLINE_LOGIN', ...contacts }));
  const [login] = alertEntries(configuration({ alertConfigs }));
  expect([login.alertStatus, login.alertConfigs?.alertConfigId]).toEqual([status, id]);
});

it('takes entries only from groups that say they are not the group of all, once for each group', () => {
  const given = configuration();
  const [security] = given.alertGroups;
  // The copy with id 1 adds a third entry; the one with id 2 adds none, since undefined is not
  // false.
  given.alertGroups.push({ ...security, id: 1 }, { ...security, id: 2, isAllGroup: undefined });
  expect(countByStatus(alertEntries(given))).toEqual({ active: 0, incomplete: 0, inactive: 3 });
});

// For "0" the type counts once although two entries carry it; "7" matches no group.
it.each([
  ['', ['ONLINE_LOGIN', 'WITHDRAWL_EXCEEDING', 'ONLINE_LOGIN']],
  ['0', ['ONLINE_LOGIN']],
  ['7', []],
])('with one type in two groups, the filter "%s" leaves %j', (filter, names) => {
  const given = configuration();
  given.alertGroups.push({ ...given.alertGroups[0], id: 1 });
  const shown = filterAlerts(alertEntries(given), given.alertGroups, filter);
  expect(shown.map(({ alertTypeName }) => alertTypeName)).toEqual(names);
});

it.each([
  [false, [9, 0]],
  [true, [9, 0, 5]],
  [undefined, [9, 0, 5]],
])('a member whose small-business flag is %s is offered the groups %j', (flag, ids) => {
  expect(orderGroups(configuration().alertGroups, flag).map(({ id }) => id)).toEqual(ids);
});
