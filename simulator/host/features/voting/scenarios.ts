/*
 * Declares the choices that change how the election behaves. Other code compares their keys, as
 * `votingSettings` does with 'shuffled', so a renamed key must be renamed there too; the texts
 * beside the keys are descriptions.
 */
import { scenario } from '../../scenario';

export const election = scenario({
  label: 'Election',
  choices: {
    open: 'open',
    early: 'not open yet',
    closed: 'closed',
    stopped: 'stopped',
    noCandidates: 'without candidates',
    noResolutions: 'without resolutions',
    notSetUp: 'candidates not set up',
  },
});

export const electionDistricts = scenario({
  label: 'Election districts',
  choices: { none: 'none', oneBallot: 'all on one ballot', ownBallots: 'each with its own ballot' },
});

export const candidateOrder = scenario({
  label: 'Candidates',
  choices: { listed: 'in the ballot’s order', shuffled: 'shuffled' },
});

export const electionScreens = scenario({
  label: 'Election screens',
  choices: { standard: 'standard', custom: 'with the credit union’s extras' },
});
