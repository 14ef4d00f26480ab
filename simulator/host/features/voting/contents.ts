/*
 * Serves the pages and PDF files about the election, chosen by the path of the visit. content
 * tries the instructions, then the candidates, then the resolutions, and refuses with 404 if none
 * matches. HTML answers are built from the inside out: the text is wrapped by sitePage, and for
 * instructions and resolutions by votingPage before that.
 */
import { Answer, page, refusal } from '../../answer';
import { memberWithToken } from '../../loginToken';
import { Query } from '../../method';
import { pdf } from '../../pdf';
import { Visit } from '../../visit';
import { CANDIDATES, Candidate, RESOLUTIONS, Resolution, pathOf } from './ballot';

/**
 * Ends in a slash because pathOf begins with the bare name of the folder.
 */
export const CONTENTS = '/SharedContent/OnlineVoting/';
export const INSTRUCTIONS = `${CONTENTS}instructions.html`;
export const BANNER = '/SharedContent/Images/election.svg';

export function content(visit: Visit, { token }: Query): Answer {
  if (visit.path === INSTRUCTIONS) return instructions(visit);
  // The whole path is compared, ending included, so a candidate with a PDF has no HTML page:
  // candidates/13.pdf is found, candidates/13.html gives 404.
  const candidate = CANDIDATES.find((one) => visit.path === CONTENTS + pathOf('candidates', one));
  if (candidate) return profile(visit, candidate, token);
  const resolution = RESOLUTIONS.find((one) => visit.path === CONTENTS + pathOf('resolutions', one));
  if (resolution) return fullText(visit, resolution);
  throw refusal(404);
}

/** Profile pages are pop-ups of the host's site, and for members only. */
function profile(visit: Visit, { name, work, isPdf }: Candidate, token: unknown): Answer {
  const { say } = visit;
  // The English work brings its own article and the French has none, as in "is a nurse" and "est
  // infirmière".
  const about = say(
    `${name} is ${work[0]}, and a member of long standing.`,
    `${name} est ${work[1]}, et membre de longue date.`,
  );
  // The PDF and the page share these aims, which are the same for every candidate.
  const aims = [
    say('Keep every branch open', 'Garder chaque succursale ouverte'),
    say('Lend to local businesses', 'Prêter aux entreprises d’ici'),
  ];
  if (isPdf) return pdf(name, [about, ...aims]);
  memberWithToken(visit, token);
  return sitePage(`<div class="Popup"><div id="mainContent">
    <p><img src="${BANNER}" alt=""></p>
    <p>${about}</p>
    <p><b>${say('If elected', 'Ses priorités')}</b></p>
    <ul>${aims.map((aim) => `<li>${aim}</li>`).join('')}</ul>
    <p><a href="mailto:election@example.com">${say('Ask a question', 'Poser une question')}</a></p>
  </div></div>`);
}

function fullText({ say }: Visit, { title, summary, isPdf }: Resolution): Answer {
  const paragraphs = [
    say('Be it resolved that the rules be amended as follows:', 'Il est résolu de modifier les règles comme suit :'),
    say(...summary),
    say('The board recommends this resolution.', 'Le conseil recommande cette résolution.'),
  ];
  // The title goes into the PDF only; the page shows just the paragraphs.
  return isPdf ? pdf(say(...title), paragraphs) : votingPage(paragraphs);
}

function instructions({ say }: Visit): Answer {
  return votingPage([
    `<img src="${BANNER}" alt="">`,
    say(
      'A special resolution changes the rules of the credit union.',
      'Une résolution spéciale modifie les règles de la caisse.',
    ),
    say('It passes with two thirds of the votes cast.', 'Elle est adoptée aux deux tiers des voix exprimées.'),
    say(
      'A resolution that you leave open counts as a <b>No</b>.',
      'Une résolution sans réponse compte comme un <b>non</b>.',
    ),
  ]);
}

/**
 * The texts go in as markup and are not escaped, which the image and the bold words of the
 * instructions rely on. A text with a literal less-than sign or ampersand must therefore come
 * already encoded.
 */
function votingPage(paragraphs: readonly string[]): Answer {
  return sitePage(`<div class="onlinevoting">${paragraphs.map((text) => `<p>${text}</p>`).join('')}</div>`);
}

function sitePage(middle: string): Answer {
  return page(`<!doctype html><html><head><title>Online Voting</title></head>
    <body><nav><a href="/OnlineBanking/Accounts">Online Banking</a></nav>${middle}</body></html>`);
}
