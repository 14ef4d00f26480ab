/*
 * Builds the two tables that the voting feature adds for the app: the wording of its screens and
 * the settings that switch parts of them on. Both are put together for each visit from its
 * language and from the scenarios chosen for its bank. Nothing is stored, so a changed scenario
 * shows in the next answer.
 */
import { creditUnionTexts } from '../../creditUnionTexts';
import { Texts } from '../../texts';
import { Visit } from '../../visit';
import { INSTRUCTIONS } from './contents';
import { candidateOrder, electionDistricts, electionScreens } from './scenarios';

/**
 * Laid over the credit union's texts for French visits alone; an English visit gets nothing from
 * here. Marks in braces, such as {maxCandidateNum}, are passed on unfilled, so a translation has
 * to keep their spelling.
 */
const FRENCH: Texts = {
  'StepIntro.Progress.Title': 'Vote en ligne',
  'IntroductionText.Resource':
    '<p>Merci de voter à l’élection du conseil d’administration de la {0}.</p><ul><li>Vous pouvez choisir jusqu’à <b>{maxCandidateNum}</b> candidats.</li><li>Le vote prend fin le <b>{closeDate}</b> à <b>{closeTime}</b>.</li><li>Votre vote est définitif : vous ne votez qu’une fois.</li></ul>',
  'NotEnabledMessage.title': 'Vote non disponible',
  'NotEnabledMessage.text': 'Le vote en ligne n’est pas disponible pour le moment. Veuillez réessayer plus tard.',
  'AlreadyVotedMessage.title': 'Vote déjà enregistré',
  'DuplicateVote.Text.Resource':
    'Vous avez déjà voté, ou n’avez pas le droit de vote. Des questions? Appelez-nous au {0}.',
  'identitySection.Header': 'Confirmez votre identité',
  'Home.button.text': 'ACCUEIL',
  'Step.text': 'Étape ',
  'Next.button.text': 'Suivant',
  'StepCandidate.Progress.Title': 'Choix des candidats',
  'Step2.selections.linktext': 'Profil',
  'Step2.additional.text': '+ désigne un candidat qui remplit toutes les conditions',
  'noDistrict.text': 'Aucun secteur électoral ne vous est attribué. En cas d’erreur, contactez votre succursale.',
  'districtNotMatch.text': 'Votre secteur électoral n’a aucun candidat. En cas d’erreur, contactez votre succursale.',
  'StepResolution.Progress.Title': 'Résolutions spéciales',
  MoreText: 'Lire la suite',
  'Step3.title': 'Indiquez votre choix',
  'Step3.option.details': 'Détails',
  'answerKey.Y': 'Oui',
  'answerKey.N': 'Non',
  'StepConfirm.Progress.Title': 'Confirmer et voter',
  'Step4.title': 'Vérifiez ou modifiez vos choix',
  'candidateSection.Header': 'Candidats',
  'resolutionSection.Header': 'Résolutions spéciales',
  'VoteNow.button.text': 'VOTER',
  'ResponseErrorMessage.text': 'Le vote a échoué. Veuillez réessayer plus tard. ',
  'Step5.header.title': 'Vote',
  'Step5.title': 'Vote transmis',
};

export function votingTexts(visit: Visit): Texts {
  const { say, language, bank } = visit;
  const hasExtras = electionScreens.of(bank) === 'custom';
  // The order matters, because a later entry replaces an earlier one with the same key. A French
  // visit with the custom screens takes 'Step2.additional.text' first from FRENCH and then from
  // the entry for the extras, which wins. Moving the spread of FRENCH to the end would undo that.
  return {
    ...creditUnionTexts(visit),
    ...(language === 'fr' ? FRENCH : {}),
    'Step2.title': say('Select up to %1 Candidates', 'Choisissez jusqu’à %1 candidats'),
    'Step2.Intro': say('Tick at least {minCandidateNum}.', 'Cochez-en au moins {minCandidateNum}.'),
    'StepCanditate.Qualified.Text': hasExtras ? say('recommended', 'recommandé') : '',
    ...(hasExtras ? { 'Step2.additional.text': '' } : {}),
    'MobileApp.StepResolution.Instructions.Resource': INSTRUCTIONS,
    'resolution.Clear.Button.Label': say('Clear', 'Effacer'),
    'Vote.Spinner.Text': say('Casting your ballot', 'Envoi de votre vote'),
    'Sections.identity': say('Voter', 'Électeur'),
    'Sections.candidates': say('Candidates', 'Candidats'),
    'Sections.special': say('Special Resolutions', 'Résolutions spéciales'),
    'Step5.customReceiptText': say(
      '<p><b>Thank you.</b> The results are announced at the annual meeting.</p>',
      '<p><b>Merci.</b> Les résultats seront annoncés à l’assemblée annuelle.</p>',
    ),
  };
}

/**
 * Added as a whole when the election screens are 'custom'. With the standard screens these keys
 * are left out, not set to an "off" value.
 */
const EXTRAS: Texts = {
  autoSelectFirstVoterOnList: '1',
  'StepCanditate.CustomFontSizeForCandidateName.Enabled': '1',
  'StepResolution.Instructions.Enabled': '1',
  'Step3.marlowCustomLayout.enabled': '1',
  showResolutionDescription: '1',
  'VoteButton.Enhancements.Enabled': '1',
  'Step5.customReceiptText.enabled': '1',
};

export function votingSettings({ bank }: Visit): Texts {
  // Two kinds of switch stand side by side: fixed ones are '1', while those taken from a scenario
  // are the words 'true' or 'false'. For instance, 'shuffled' gives 'true' for
  // 'feature.randomize.candidates', and 'listed' gives 'false'.
  return {
    'voterList.Enabled': '1',
    'feature.enhanced.districts.enabled': String(electionDistricts.of(bank) === 'ownBallots'),
    'feature.randomize.candidates': String(candidateOrder.of(bank) === 'shuffled'),
    ...(electionScreens.of(bank) === 'custom' ? EXTRAS : {}),
  };
}
