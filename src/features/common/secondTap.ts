import { onBackKey } from './backKey';

/** Above a question that has just come as well. */
const BACK_KEY_PRIORITY = 600;
const DOUBLE_TAP_MS = 300;
const FINGER_PX = 30;
/** Whoever presses what has just come must have seen it. The style sheet's `.guarded` holds as long. */
const SEEN_MS = 700;

/**
 * The second half of a double tap was meant for what the first half has replaced: it must not press what came in its place.
 * `onView` names what there is to press. Taps are followed until the function given back is called.
 */
export function dropSecondTaps(onView: () => string): () => void {
  let first = { at: -Infinity, x: 0, y: 0, pressed: '' };
  const look = (event: PointerEvent): void => {
    const { timeStamp: at, clientX: x, clientY: y, detail: taps } = event;
    // A key presses a button too, without any tap.
    if (!taps) return;
    const isSoon = at - first.at < DOUBLE_TAP_MS;
    const isNear = Math.hypot(x - first.x, y - first.y) < FINGER_PX;
    const isDouble = isSoon && isNear && (taps > 1 || event.pointerType !== 'mouse');
    if (isDouble && onView() !== first.pressed) {
      event.preventDefault();
      event.stopPropagation();
    } else {
      first = { at, x, y, pressed: onView() };
    }
  };
  document.addEventListener('click', look, { capture: true });
  return () => document.removeEventListener('click', look, { capture: true });
}

/**
 * What has come in place of a cover hears neither tap nor back key at first: they were meant for the cover, or for what
 * stood there before. Whoever has pressed the key all the while has to pause.
 */
export function guardPage(): void {
  const guard = Object.assign(document.createElement('div'), { className: 'page-guard' });
  document.body.append(guard);
  setTimeout(() => guard.remove(), SEEN_MS);

  let pause = setTimeout(() => freeBackKey(), SEEN_MS);
  const freeBackKey = onBackKey(BACK_KEY_PRIORITY, () => {
    clearTimeout(pause);
    pause = setTimeout(freeBackKey, SEEN_MS);
  });
}
