/*
 * Collects a passcode from on-screen keys and writes it to a two-way bound model. One signal says
 * whether the field has the focus, and a render effect puts the keypad into the page or takes it
 * out accordingly. Taps set that signal at once through a listener on the document, while NEXT
 * sets it after a delay and tells the following field by a document event. Each field listens for
 * itself, and no shared object knows which one is open.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  HostAttributeToken,
  afterRenderEffect,
  inject,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';
import { withFrench } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { PasscodeToAsterisk } from '../filters/passcodeToAsterisk';
import { LONGEST_PASSCODE } from '../services/paymentPasscodeVerifyService';

/**
 * Negative, so that neither can be taken for one of the digits 0 to 9.
 */
const DEL = -1;
const NEXT = -2;
/**
 * Must be the same name as in the host listener of the component, or NEXT closes one field and
 * opens none.
 */
const FOCUS_EVENT = 'passcode-focus';
/** One keypad has gone before the next one comes. */
const LEAVE_FOR_NEXT_MS = 50;
/**
 * Counted from the press of NEXT, as is the 50 ms above, so 150 ms lie between the two keypads.
 */
const TAKE_FOCUS_MS = 200;
const LEAVE_LAST_MS = 350;

const words = withFrench({ DEL: 'EFFACER', NEXT: 'SUIVANT' });

interface Key {
  readonly key: number;
  readonly label: string;
  readonly icon?: string;
}

function keys(): readonly Key[] {
  const digits = (...row: number[]): Key[] => row.map((key) => ({ key, label: String(key) }));
  return [
    ...digits(1, 2, 3),
    { key: DEL, label: words('DEL'), icon: 'backspace' },
    ...digits(4, 5, 6),
    { key: NEXT, label: words('NEXT'), icon: 'next' },
    ...digits(7, 8, 9, 0),
  ];
}

/**
 * A field for the mobile-debit passcode, with a keypad of its own: the device's keyboard never sees a digit of it.
 * It lies within a `.content`. NEXT leads to the field whose class `next-id` names.
 */
@Component({
  selector: 'my-passcode',
  templateUrl: './html/my-passcode.html',
  styleUrl: './html/my-passcode.css',
  imports: [NuvIcon, PasscodeToAsterisk],
  host: { '(document:click)': 'followTap($event)', '(document:passcode-focus)': 'followFocusEvent($event)' },
})
export class MyPasscode {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Read once as a plain attribute, so a bound value would not be seen. Null marks the last field.
   */
  private readonly nextId = inject(new HostAttributeToken('next-id'), { optional: true });
  private readonly keypad = viewChild.required<ElementRef<HTMLElement>>('keypad');
  private readonly keyBlock = viewChild.required<ElementRef<HTMLElement>>('keyBlock');
  private focusChange?: ReturnType<typeof setTimeout>;

  readonly numpadId = inject(new HostAttributeToken('numpad-id'));
  readonly passcode = model.required<string>();
  readonly passcodeLabel = input.required<string>();
  readonly hasErrors = input(false);

  readonly keys = keys();
  readonly isFocused = signal(false);

  constructor() {
    // Once moved, the keypad no longer lies within the component's element, so the clean-up has to
    // take it out, both before the next run and when the field is destroyed.
    afterRenderEffect((onCleanup) => {
      const keypad = this.keypad().nativeElement;
      if (!this.isFocused()) return keypad.remove();
      // Beside the scrolling area it takes its room from that, and stays where the thumb is.
      this.element.closest('.content')?.after(keypad);
      this.element.scrollIntoView({ block: 'nearest' });
      onCleanup(() => keypad.remove());
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.focusChange));
  }

  keyEvent({ key }: Key): void {
    if (key === NEXT) this.moveOn();
    else if (key === DEL) this.passcode.update((digits) => digits.slice(0, -1));
    else this.passcode.update((digits) => `${digits}${key}`.slice(0, LONGEST_PASSCODE));
  }

  followTap(tap: Event): void {
    // Every field hears every tap, so one that opens a field closes the others. The key block is
    // checked separately because the open keypad lies outside the element.
    const path = tap.composedPath();
    this.isFocused.set(path.includes(this.element) || path.includes(this.keyBlock().nativeElement));
  }

  followFocusEvent(event: Event): void {
    const passcodeId = 'passcodeId' in event ? String(event.passcodeId) : '';
    if (this.element.classList.contains(passcodeId)) this.setFocusIn(TAKE_FOCUS_MS, true);
  }

  private moveOn(): void {
    // The delay also lets the tap on NEXT reach the document first: followTap would set the focus
    // back to this field if it had changed at once.
    this.setFocusIn(this.nextId ? LEAVE_FOR_NEXT_MS : LEAVE_LAST_MS, false);
    if (!this.nextId) return;
    const event = new Event(FOCUS_EVENT, { bubbles: true, cancelable: true });
    // Dispatched on the document, it reaches all fields, and the one whose class matches starts
    // its own timer.
    document.dispatchEvent(Object.assign(event, { passcodeId: this.nextId }));
  }

  private setFocusIn(ms: number, isFocused: boolean): void {
    // Only the latest request counts, so an earlier one still pending cannot undo it.
    clearTimeout(this.focusChange);
    this.focusChange = setTimeout(() => this.isFocused.set(isFocused), ms);
  }
}
