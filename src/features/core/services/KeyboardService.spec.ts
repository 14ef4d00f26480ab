/*
 * Puts a real element through one fixed sequence of keyboard events on each platform, and compares
 * the bottom margin read along the way with the expected list.
 */
import { TestBed } from '@angular/core/testing';
import { FakeShell } from '@testing/fakeShell';
import { KeyboardService } from './KeyboardService';

it.each([
  ['Android', ['300px', '10px', '280px', '10px', '10px']],
  ['iOS', ['10px', '10px', '10px', '10px', '10px']],
])('content has room below it while the keyboard of %s covers the page', (platform, margins) => {
  new FakeShell({ platform });
  const area = Object.assign(document.createElement('div'), { className: 'content' });
  area.style.marginBottom = '10px';
  document.body.append(area);
  const service = TestBed.inject(KeyboardService);
  const after = (event: string, keyboardHeight?: number) => (
    window.dispatchEvent(Object.assign(new Event(event), { keyboardHeight })),
    area.style.marginBottom
  );

  service.addKeyboardEvents();
  const seen = [after('native.keyboardshow', 300), after('native.keyboardhide')];
  after('native.keyboardshow', 300);
  // No hide comes between these two shows, so the margin kept for restoring must still be the 10px
  // from before the first, not its 300px.
  seen.push(after('native.keyboardshow', 280));
  service.removeKeyboardMargins();
  seen.push(area.style.marginBottom);
  service.removeKeyboardEvents();
  seen.push(after('native.keyboardshow', 300));
  expect(seen).toEqual(margins);
  area.remove();
});
