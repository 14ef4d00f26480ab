/** The look of what the shell draws itself, apart from the app's own styles. */
export const style = `
:host { all: initial; --ink: #16232b; --soft: #52636d; --line: #dfe5e8; --page: #f4f6f7; --act: #0b5563; --font: system-ui, -apple-system, "Segoe UI", Roboto, sans-serif; }
* { box-sizing: border-box; margin: 0; }
[hidden] { display: none !important; }
button { font: inherit; color: inherit; background: none; border: 0; padding: 0; cursor: pointer; }
button:focus-visible { outline: 2px solid var(--act); outline-offset: 2px; }
svg { fill: none; stroke: currentColor; stroke-width: 1.75; stroke-linecap: round; stroke-linejoin: round; width: 1.5rem; height: 1.5rem; }
dialog, [popover] { color: var(--ink); font: 400 1rem/1.45 var(--font); border: 0; padding: 0; }
dialog:focus { outline: 0; }

.whole { position: fixed; inset: 0; width: 100vw; height: 100dvh; max-width: none; max-height: none; }
.view[open] { display: grid; grid-template-rows: auto 1fr; background: #fff; animation: rise .2s ease-out; }
.view > header { display: grid; grid-template-columns: 1fr auto 1fr; align-items: center; min-height: 36px; padding: 0 8px; background: var(--page); font: 600 .9375rem/1.3 var(--font); }
.view > header button { justify-self: start; display: inline-flex; align-items: center; gap: 4px; min-height: 36px; padding: 0 8px; color: var(--act); }
:is(.view, .browser) iframe { width: 100%; height: 100%; border: 0; background: #fff; }

.say { width: min(320px, 85vw); margin: auto; border-radius: 14px; background: #fff; box-shadow: 0 12px 40px #0005; padding: 20px 20px 8px; }
.say::backdrop { background: #0007; }
.say h2 { font: 600 1.125rem/1.3 var(--font); margin-bottom: 8px; }
.say p { white-space: pre-line; color: var(--soft); overflow-wrap: anywhere; }
.say footer { display: flex; flex-wrap: wrap; justify-content: end; gap: 4px; margin-top: 12px; }
.say footer button { min-height: 44px; padding: 0 12px; color: var(--act); font-weight: 600; }
.iOS .say { text-align: center; }
.iOS .say footer { margin: 16px -20px -8px; border-top: 1px solid var(--line); gap: 0; }
.iOS .say footer button { flex: 1 0 auto; }
.iOS .say footer button + button { border-left: 1px solid var(--line); }

.calendar { width: min(340px, 94vw); max-width: none; padding: 20px 12px 8px; }
.calendar h2 { padding: 0 12px 12px; border-bottom: 1px solid var(--line); font: 400 1.75rem/1.3 var(--font); }
.calendar nav { display: grid; grid-template-columns: 1fr 44px 44px; align-items: center; padding-left: 12px; font-weight: 600; text-align: left; }
.calendar nav button { height: 44px; color: var(--act); font-size: 1.5rem; }
.calendar button:disabled { opacity: .35; cursor: default; }
.days { display: grid; grid-template: repeat(7, 40px) / repeat(7, 1fr); place-items: center; }
.days small { color: var(--soft); }
.days button { width: 38px; height: 38px; border-radius: 50%; }
.days [aria-current] { box-shadow: inset 0 0 0 1px var(--act); }
.days [aria-pressed=true] { background: var(--act); color: #fff; font-weight: 600; }
.iOS .calendar { margin-bottom: 12px; }
.iOS .calendar h2 { display: none; }
.iOS .calendar footer { margin: 8px -12px -8px; }

.camera[open] { display: grid; grid-template-rows: minmax(0, 1fr) auto; background: #000; color: #fff; }
.camera canvas { width: 100%; height: 100%; object-fit: contain; }
.camera footer { display: grid; grid-template-columns: 1fr auto 1fr; align-items: center; padding: 24px 0 32px; }
.camera footer button { min-height: 44px; }
.camera .shutter { width: 72px; height: 72px; border: 4px solid #fff; border-radius: 50%; background: #fff; box-shadow: inset 0 0 0 3px #000; }

.browser[open] { display: grid; grid-template: auto 1fr / 100%; background: #fff; }
.browser header { display: flex; align-items: center; gap: 8px; padding: 0 8px; background: var(--ink); color: #9fd6e0; }
.browser header button { flex: none; min-width: 44px; min-height: 44px; padding: 0 8px; font-weight: 600; }
.browser output { flex: 1; overflow: hidden; padding: 6px 12px; border-radius: 8px; background: #fff2; color: #fff; font-size: .8125rem; white-space: nowrap; text-overflow: ellipsis; }
.browser nav { display: flex; margin-left: auto; font-size: 1.5rem; }

.busy:popover-open { display: grid; place-items: center; background: #16232b22; }
.busy.opaque { background: var(--page); }
.busy i { width: 36px; height: 36px; border-radius: 50%; border: 3px solid #fff9; border-top-color: var(--act); animation: turn .8s linear infinite, rise .2s .25s backwards; }
.splash:popover-open { display: grid; place-items: center; background: var(--ink); color: #fff; font: 600 1.5rem/1.3 var(--font); text-transform: capitalize; }
.glance { position: fixed; inset: 12px 0 auto; margin: 0 auto; width: fit-content; padding: 10px 18px; border-radius: 999px; background: #16232be8; color: #fff; font-size: .875rem; animation: rise .15s ease-out; }

.keys:popover-open { display: grid; }
.keys { position: fixed; inset: auto 0 0; width: 100vw; max-width: none; pointer-events: none; padding: 8px 4px; gap: 8px; grid-auto-rows: 1fr; background: #d3d8dc; user-select: none; }
.keys div { display: flex; justify-content: center; gap: 5px; }
.keys span { display: grid; place-items: center; flex: 0 1 9.2%; border-radius: 5px; background: #fff; box-shadow: 0 1px #9aa3a8; }
.keys .space { flex-basis: 50%; }

.home[open] { display: grid; place-content: center; justify-items: center; gap: 24px; background: linear-gradient(160deg, #27424d, #0e1a20); color: #fff; }
.home button { display: grid; justify-items: center; gap: 8px; font-size: .875rem; text-transform: capitalize; }
.home b { display: grid; place-items: center; width: 64px; height: 64px; border-radius: 18px; background: #fff; color: var(--act); font-size: 1.75rem; text-transform: uppercase; }

.map { position: relative; overflow: hidden; background: repeating-linear-gradient(28deg, #0000 0 70px, #fff 70px 78px), repeating-linear-gradient(-58deg, #0000 0 110px, #fff 110px 116px), #dfe8ea; }
.map .pin { position: absolute; translate: -50% -50%; white-space: nowrap; display: grid; justify-items: center; min-width: 44px; min-height: 44px; color: var(--act); font: 600 .75rem/1.2 var(--font); }
.map .pin svg { width: 2.25rem; height: 2.25rem; fill: #fff; }
.map .pin[aria-pressed=true] svg { fill: var(--act); stroke: #fff; }
.map .pin.atm { color: var(--soft); }
.map form { position: absolute; z-index: 1; inset: 12px 12px auto; display: flex; gap: 8px; }
.map form > * { min-width: 0; min-height: 44px; padding: 0 12px; border: 0; border-radius: 10px; background: #fff; color: inherit; font: inherit; box-shadow: 0 2px 8px #0003; }
.map form input { flex: 1; }
.map .card { position: absolute; inset: auto 12px 12px; display: flex; align-items: center; justify-content: space-between; gap: 12px; padding: 12px 16px; border-radius: 14px; background: #fff; box-shadow: 0 4px 16px #0003; }
.map .card small { display: block; color: var(--soft); }
.map .card button, .view > header .end { justify-self: end; color: var(--act); font-weight: 600; }
.plain { display: grid; place-content: center; justify-items: center; gap: 12px; padding: 24px; text-align: center; color: var(--soft); }
.plain svg { width: 4rem; height: 4rem; }

@keyframes rise { from { opacity: 0; } }
@keyframes turn { to { rotate: 1turn; } }
@media (prefers-reduced-motion: reduce) { * { animation-duration: .01s !important; } }
`;
