/*
 * Pins down which raw property values turn on three settings that are read in different ways.
 */
import { Properties } from '@common/properties';
import { VotingSettings, votingSettings } from './votingSettings';

describe('the settings of the election', () => {
  it.each<[keyof VotingSettings, string, string[]]>([
    ['voterList', 'voterList.Enabled', ['1']],
    ['districts', 'feature.enhanced.districts.enabled', ['1', 'true']],
    ['voteButtonEnhancements', 'VoteButton.Enhancements.Enabled', ['1', 'true', '0']],
  ])('%s is on when %s is one of %j', (setting, key, values) => {
    const turnsOn = (value?: string) => votingSettings(new Properties({ [key]: value }))[setting];
    // The filter keeps the values that switch the setting on, in this order. "0" passes for the
    // vote button because there any non-empty text counts.
    expect(['1', 'true', '0', '', undefined].filter(turnsOn)).toEqual(values);
  });
});
