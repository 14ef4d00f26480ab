const CONTROL = 'a[href], button, input, select, textarea, summary, [tabindex]';
const OPENS_KEYBOARD = ':is(input, select, textarea):not([type=checkbox], [type=radio], [type=range], [type=file])';
const REMEMBERED = 20;

/** Where on the page the member has been, the latest last. */
let places: HTMLElement[] = [];
/** The member has put the focus away, as by a tap beside a field, and reads on somewhere else. */
let isPutAway = false;
let visits = 0;

/**
 * The focus of a keyboard or a screen reader falls to the top of the page whenever what has it is taken away, disabled or covered.
 * It returns to the latest place that can take it, as soon as one can.
 */
export function keepFocus(page: HTMLElement): void {
  const controlOf = ({ target }: Event) => (target as Element).closest<HTMLElement>(CONTROL);
  page.addEventListener('focusin', (visit) => remember(controlOf(visit)));
  // WebKit gives a tapped button no focus.
  page.addEventListener('click', (tap) => controlOf(tap) && remember(controlOf(tap)), { capture: true });
  // Some browsers would also draw a ring around what a tap has led the focus to.
  for (const press of ['pointerdown', 'keydown'])
    page.addEventListener(press, () => page.classList.toggle('tapped', press === 'pointerdown'), { capture: true });
  page.addEventListener('focusout', ({ target }) => {
    const visit = visits;
    queueMicrotask(() => (isPutAway = visit === visits && canKeepFocus(target as Element)));
  });
  const watcher = new MutationObserver(() => isLost(page.ownerDocument) && !isPutAway && returnFocus());
  watcher.observe(page, { subtree: true, childList: true, attributeFilter: ['disabled', 'inert'] });
}

/** Where the member was in this part of the page. */
export function placeWithin(part: Element): HTMLElement | undefined {
  return places.findLast((place) => part.contains(place));
}

/** Goes to that place, or to the page's title where it is gone. Below a cover it waits until the cover has gone. */
export function moveFocus(place: HTMLElement | undefined): void {
  remember(place?.isConnected ? place : document.querySelector('h1'));
  returnFocus();
}

function remember(place: HTMLElement | null): void {
  isPutAway = false;
  visits++;
  if (!place) return;
  const others = places.filter((other) => other !== place && other.isConnected);
  places = [...others, place].slice(-REMEMBERED);
}

function isLost({ activeElement, body }: Document): boolean {
  return !activeElement || activeElement === body;
}

function canKeepFocus(place: Element): boolean {
  return place.isConnected && !place.matches(':disabled, [inert] *');
}

function returnFocus(): void {
  for (const place of places.filter(({ isConnected }) => isConnected).reverse()) {
    // It is only busy, and will be there again.
    if (place.matches(':disabled')) return;
    const target = place.matches(OPENS_KEYBOARD) ? beside(place) : place;
    target.focus({ preventScroll: true });
    if (document.activeElement === target) return;
  }
}

/** A phone's keyboard is opened by the member alone. From here the Tab key, or a swipe, leads into the field. */
function beside(field: HTMLElement): HTMLElement {
  const around = field.parentElement ?? field;
  if (!around.hasAttribute('tabindex')) around.tabIndex = -1;
  return around;
}
