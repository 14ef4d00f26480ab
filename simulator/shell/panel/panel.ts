/*
 * Runs the panel page around the iframe that holds the app in its shell. `settings` is the state
 * that the page shares: an input changes it through `change`, which passes the value to the
 * running shell or reloads the frame, and `show` then brings the inputs, address and drawn device
 * in line. In the other direction, a message from the frame makes the panel take over the shell's
 * settings and redraw the log.
 */
import type { LogEntry } from '../device/log';
import type { Shell } from '../device/main';
import { element } from '../dom';
import { ShellSettings, readSettings, usualSettings, writeSettings } from '../settings';
import { Control, deviceControls, groups } from './controls';
import { hostGroup } from './hostGroup';
import { inboxGroup } from './inboxGroup';

const KEPT = 'shell.panel';
/** The screens' width and height, and how much of them the status bar and the keys take. */
const SCREENS = {
  Android: { phone: [412, 915, 32, 40], tablet: [800, 1280, 28, 40] },
  iOS: { phone: [390, 844, 47, 24], tablet: [810, 1080, 24, 20] },
} as const;

const find = <E extends HTMLElement>(selector: string): E => document.querySelector(selector) as E;
const frame = find<HTMLIFrameElement>('main iframe');
const device = find('.device');

/**
 * Settings in the address win over those kept from the last visit.
 */
let settings = readSettings(location.search || (localStorage.getItem(KEPT) ?? ''));
const inputs = new Map<keyof ShellSettings, HTMLInputElement | HTMLSelectElement>();

/**
 * Looked up anew each time, as every reload of the frame brings another shell. It is undefined
 * until the page there has made one.
 */
function shell(): Shell | undefined {
  return frame.contentWindow?.shell;
}

/** The one whose page is about to give way. It has the settings from before a change. */
let former: Shell | undefined;

function open(): void {
  // Noted before the address changes, because the old page stays in the frame until the new one
  // arrives.
  former = shell();
  frame.src = `/shell/app/?${writeSettings(settings)}`;
  show();
}

function change({ name, restarts }: Control, value: string | number | boolean): void {
  // The shortcut opened the app once, not every time.
  settings = { ...settings, [name]: value, isPaymentsIconLaunch: false };
  // The address carries the settings as a whole to a fresh start, while a running shell is told of
  // just this one.
  if (restarts) open();
  else shell()?.set({ [name]: value });
  show();
}

function inputFor(control: Control): HTMLElement {
  const { name, label, choices } = control;
  const usual = usualSettings[name];
  const input = choices
    ? element('select', {}, ...Object.entries(choices).map(([value, text]) => element('option', { value }, text)))
    : element('input', { type: { boolean: 'checkbox', number: 'number', string: 'text' }[typeof usual as 'boolean'] });
  // An input's value is text, so it is turned back into the type of the usual value: '12' becomes
  // 12 for a number, and an emptied number field becomes 0.
  input.onchange = () =>
    change(
      control,
      typeof usual === 'boolean'
        ? (input as HTMLInputElement).checked
        : typeof usual === 'number'
          ? Number(input.value)
          : input.value,
    );
  inputs.set(name, input);
  return element('label', {}, element('span', {}, label), input);
}

/** Brings the page in line with the settings, some of which the app itself changes. */
function show(): void {
  for (const [name, input] of inputs) {
    // A field in use is left alone, since `show` also runs whenever the app sends a message and
    // would overwrite what is being typed.
    if (input === document.activeElement && input.matches('[type=text], [type=number]')) continue;
    if (input instanceof HTMLInputElement && input.type === 'checkbox') input.checked = settings[name] === true;
    else input.value = String(settings[name]);
  }
  for (const group of document.querySelectorAll<HTMLElement>('[data-platform]'))
    group.hidden = group.dataset['platform'] !== settings.platform;

  const query = writeSettings(settings);
  // An empty address would leave the old query standing, so the bare path is given when there is
  // none.
  history.replaceState(null, '', query ? `?${query}` : location.pathname);
  localStorage.setItem(KEPT, query);
  find<HTMLAnchorElement>('#alone').href = `/shell/app/?${query}`;
  device.className = `device ${settings.platform} ${settings.device} ${settings.turned ? 'turned' : ''}`;
  find('.signal').textContent = settings.network ? 'Wi-Fi' : 'No connection';
  fit();
}

/** Draws the device as large as there is room, at most in its true size. */
function fit(): void {
  const [short, long, status, keys] = SCREENS[settings.platform][settings.device];
  const [width, height] = settings.turned ? [long, short] : [short, long];
  const room = find('main').getBoundingClientRect();
  const sizes = { '--width': width, '--height': height, '--status': status, '--keys': keys };
  for (const [name, size] of Object.entries(sizes)) device.style.setProperty(name, `${size}px`);
  // The tighter side decides. An Android phone of 412 by 915 in a room of 900 by 724 gets the
  // smaller of 876 / 440 and 700 / 943, about 0.74; turned, it gets 876 / 943, about 0.93.
  device.style.scale = String(Math.min(1, (room.width - 24) / (width + 28), (room.height - 24) / (height + 28)));
}

/**
 * Keyed by the entry object itself, so that a line stays the same element from one redraw to the
 * next.
 */
const lines = new Map<LogEntry, HTMLElement>();

function showLog(): void {
  const entries = shell()?.log ?? [];
  const list = find('#log');
  // Entries go when the log is cleared or another shell has taken over with its own.
  for (const [entry, line] of lines) {
    if (entries.includes(entry)) continue;
    line.remove();
    lines.delete(entry);
  }
  for (const entry of entries) {
    const line = lines.get(entry) ?? element('li');
    if (!lines.has(entry)) list.prepend(line);
    lines.set(entry, line);
    const { call, given, answers, times } = entry;
    // An entry can change after it is first drawn, when an answer comes or the call is repeated.
    // Only then is its line built again; otherwise details that were opened would close at each
    // redraw.
    const text = JSON.stringify([given, answers, times]);
    if (line.dataset['shown'] === text) continue;
    line.dataset['shown'] = text;
    const brief = element(
      'summary',
      {},
      ...named(call),
      times > 1 ? ` × ${times} ` : ' ',
      given.map(inBrief).join(', '),
    );
    if (answers.length) brief.append(element('em', {}, ` → ${answers.map(inBrief).join(', ')}`));
    line.replaceChildren(
      element(
        'details',
        {},
        brief,
        element('pre', {}, [...given, ...answers].map((value) => JSON.stringify(value, null, 2)).join('\n')),
      ),
    );
  }
}

/** The operation stands out from the plugin's name. */
function named(call: string): (HTMLElement | string)[] {
  // 'NUVLaunch.runSection' has its last dot at 9 and is cut at 10. Without a dot, -1 + 1 gives 0
  // and the whole name is the operation.
  const end = call.lastIndexOf('.') + 1;
  return [call.slice(0, end), element('b', {}, call.slice(end))];
}

function inBrief(value: unknown): string {
  // `JSON.stringify` gives undefined for undefined, hence 'nothing'.
  const text = typeof value === 'string' ? value : (JSON.stringify(value) ?? 'nothing');
  return text.length > 60 ? `${text.slice(0, 60)}…` : text;
}

find('#device').append(...deviceControls.map(inputFor));
for (const { title, platform, controls, actions = {} } of groups) {
  const buttons = Object.entries(actions).map(([label, act]) => {
    const button = element('button', { type: 'button' }, label);
    button.onclick = () => {
      const running = shell();
      if (running) act(running);
    };
    return button;
  });
  const group = element('fieldset', {}, element('legend', {}, title), ...controls.map(inputFor), ...buttons);
  if (platform) group.dataset['platform'] = platform;
  find('#controls').append(group);
}
// Both groups appear once the host has answered, above those already drawn. The brand is passed as
// a function because it may change before a member is picked.
void hostGroup(
  () => settings.brand,
  () => void shell()?.sessionChanged(),
).then((group) => find('#controls').prepend(group, inboxGroup()));

// `turned` has no input of its own, so a bare control stands in. Without `restarts`, the app keeps
// running as the device turns.
find('#turn').onclick = () => change({ name: 'turned', label: '' }, !settings.turned);
find('#restart').onclick = () => shell()?.restart();
find('#back').onclick = () => shell()?.pressBack();
find('#clear').onclick = () => shell()?.clearLog();
// Enter in a text field would otherwise submit the form and reload the panel.
document.querySelectorAll('form').forEach((form) => (form.onsubmit = (event) => event.preventDefault()));

let isAwaited = false;
addEventListener('message', ({ origin, source }) => {
  // Several messages within one frame of the screen lead to a single redraw.
  if (origin !== location.origin || source !== frame.contentWindow || isAwaited) return;
  isAwaited = true;
  requestAnimationFrame(() => {
    isAwaited = false;
    // The page on its way out still has the settings from before the change, and taking them over
    // would undo it.
    if (shell() === former) return;
    settings = { ...settings, ...shell()?.settings };
    show();
    showLog();
  });
});
new ResizeObserver(fit).observe(find('main'));
const CLOCK = new Intl.DateTimeFormat('en-CA', { hour: 'numeric', minute: '2-digit', hour12: false });
const tellTime = (): void => void (find('time').textContent = CLOCK.format());
tellTime();
setInterval(tellTime, 10_000);
// Comes last, since `show` fills the inputs made above.
open();
