/*
 * Turns the loaded election and ballot into escaped texts for the introductions, with the closing
 * time written in the style of the current dayjs locale.
 */
import { escapeMarkup } from '@common/escapeMarkup';
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { ElectionData } from './electionData';

// The Do in the English date, as in 3rd, needs this plugin.
dayjs.extend(advancedFormat);

const ENGLISH = { time: 'hh:mma', date: 'MMMM Do YYYY' };
/**
 * Brackets keep the h literal: five past three in the afternoon reads 15 h 05, in English 03:05pm.
 */
const FRENCH = { time: 'H [h] mm', date: 'D MMMM YYYY' };

/** What the introductions may name in braces, ready to go into markup. */
export function introductionTokens({ election, ballotInfo }: ElectionData): Record<string, string> {
  const closing = election && dayjs(election.closeDateTime);
  const formats = dayjs.locale().startsWith('fr') ? FRENCH : ENGLISH;
  return {
    districtName: escapeMarkup(ballotInfo?.districtName),
    minCandidateNum: escapeMarkup(ballotInfo?.minCandidateNum),
    maxCandidateNum: escapeMarkup(ballotInfo?.maxCandidateNum),
    closeTime: escapeMarkup(closing?.format(formats.time)),
    closeDate: escapeMarkup(closing?.format(formats.date)),
  };
}
