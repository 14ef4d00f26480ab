/*
 * Runs the clean-up on small pieces of markup and compares what is left: allowed classes and sizes
 * stay, while foreign classes, roles and the shell of a dialog go.
 */
import { keepInItsPlace } from './inItsPlace';

it.each([
  ['<ul><li><b>Rates</b></li></ul><td width="50%" colspan="2">', '<ul><li><b>Rates</b></li></ul>'],
  ['<img src="a.png" width="40" hspace="300" alt="Us">', '<img src="a.png" width="40" alt="Us">'],
  ['<a href="/a" class="main primary-color" role="alert">Go</a>', '<a href="/a" class="primary-color">Go</a>'],
  ['<span class="interac">Interac</span><i class="popup">!</i>', '<span class="interac">Interac</span><i>!</i>'],
  ['<dialog open><p tabindex="1" aria-label="Log In">You</p></dialog>', '<p>You</p>'],
])('of %s it leaves %s', (markup, left) => {
  // Parsing inside a `div` already drops the lone table cell of the first case.
  const place = Object.assign(document.createElement('div'), { innerHTML: markup });
  keepInItsPlace(place);
  expect(place.innerHTML).toBe(left);
});
