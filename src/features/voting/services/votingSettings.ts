/*
 * Reads the voting switches from the host's properties into plain booleans. Each key goes through
 * one of three tests: exactly "1", "1" or "true", or any text at all.
 */
import { Properties } from '@common/properties';

/**
 * Derived from the returned object, so a switch added there is part of the type at once.
 */
export type VotingSettings = ReturnType<typeof votingSettings>;

/** The credit union's switches. They differ in what turns them on, and hosts rely on that. */
export function votingSettings(control: Properties) {
  const valueOf = (key: string): string => String(control.getText(key));
  // The comparison is exact: "TRUE" or " 1" leaves the switch off.
  const isOne = (key: string): boolean => valueOf(key) === '1';
  const isOneOrTrue = (key: string): boolean => isOne(key) || valueOf(key) === 'true';
  // Even "0" or "false" turns such a switch on; the empty text alone is off.
  const isGiven = (key: string): boolean => valueOf(key) !== '';

  return {
    districts: isOneOrTrue('feature.enhanced.districts.enabled'),
    voterList: isOne('voterList.Enabled'),
    autoSelectFirstVoter: isOneOrTrue('autoSelectFirstVoterOnList'),
    randomizeCandidates: isOneOrTrue('feature.randomize.candidates'),
    smallerLongNames: isGiven('StepCanditate.CustomFontSizeForCandidateName.Enabled'),
    resolutionHeader: isOne('StepResolution.Instructions.Enabled'),
    marlowCustomLayout: isOne('Step3.marlowCustomLayout.enabled'),
    showResolutionDescription: isOne('showResolutionDescription'),
    voteButtonEnhancements: isGiven('VoteButton.Enhancements.Enabled'),
    customReceiptText: isOne('Step5.customReceiptText.enabled'),
  } as const;
}
