import fs from 'node:fs';
import path from 'node:path';
import AxeBuilder from '@axe-core/playwright';
import { Page, expect, test } from '@playwright/test';
import { PATIENCE, atRest } from './screens';

export const NARROWEST = 320;
const TIME_FOR_CHECKS = 10_000;
const WCAG_22_AA = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];
const LEAKED_VALUE = /\b(undefined|NaN|null|Invalid Date)\b|\[object \w+\]|%\d\b|\{\d\}|\{\{/g;
const TEXT_KEYS = shippedKeys();
/** The browser notes every refusal of the host, and the app has an answer to each. */
const HOST_CALL = /\/api-proxy\/host\/[^/]+\/+(app\/)?(api|rest)\//;
/** A French device asks for each shipped file in French first, and takes the English one where there is none. */
const TRANSLATION = /_fr\.json$/;

type Check = (page: Page) => Promise<string[]>;

/** All that may differ in another language. */
export const TEXT_CHECKS: readonly Check[] = [inWords, inWidth, inConsole];
const ALL_CHECKS = [...TEXT_CHECKS, inAccessibility];
/** No finding of axe at all, however slight, and none against its good practices. */
export const FLAWLESS = [...TEXT_CHECKS, inEveryRule];

/**
 * Waits for the state, and holds its screen to what is true of every screen.
 * `states.spec.ts` leaves a state to a journey that names it in such a call.
 */
export async function checkScreen(page: Page, state: string, checks: readonly Check[] = ALL_CHECKS): Promise<void> {
  test.setTimeout(test.info().timeout + TIME_FOR_CHECKS);
  await expect.poll(() => atRest(page), PATIENCE).toBe(state);
  const size = page.viewportSize()!;
  await resize(page, { ...size, width: NARROWEST });
  for (const check of checks) expect.soft(await check(page), `${state}, ${check.name}`).toEqual([]);
  await resize(page, size);
  expect(await atRest(page), 'The screen that was checked has stayed').toBe(state);
}

async function resize(page: Page, size: { width: number; height: number }): Promise<void> {
  if (size.width === page.viewportSize()?.width) return;
  await page.setViewportSize(size);
  await atRest(page);
}

/** The errors since it was last asked, and the texts that neither the host nor a shipped file has. */
export async function inConsole(page: Page): Promise<string[]> {
  const [thrown, logged] = await Promise.all([page.pageErrors(), page.consoleMessages()]);
  await Promise.all([page.clearPageErrors(), page.clearConsoleMessages()]);
  const isExpected = (address: string) => HOST_CALL.test(address) || TRANSLATION.test(address);
  const errors = logged.filter((entry) => entry.type() === 'error' && !isExpected(entry.location().url));
  const missing = logged.filter((entry) => entry.text().startsWith('No text'));
  return [
    ...thrown.map(String),
    ...[...errors, ...missing].map((entry) => `${entry.text()} (${entry.location().url})`),
  ];
}

async function inWords(page: Page): Promise<string[]> {
  const words = await page.evaluate(() => {
    const said = ['aria-label', 'placeholder', 'alt', 'title'].flatMap((name) =>
      Array.from(document.querySelectorAll(`[${name}]`), (part) => part.getAttribute(name)),
    );
    const entered = Array.from(document.querySelectorAll('input'), ({ value }) => value);
    return [document.body.innerText, ...said, ...entered].join('\n');
  });
  const keys = words.split(/[^\w.-]+/).filter((word) => TEXT_KEYS.has(word));
  return [...(words.match(LEAKED_VALUE) ?? []), ...keys].map((word) => `It says "${word}"`);
}

/** A `.content` cuts off what is too wide for it, which is no better than scrolling sideways. */
function inWidth(page: Page): Promise<string[]> {
  return page
    .locator('html, .view, .content, dialog[open]')
    .evaluateAll((parts) =>
      parts
        .filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)
        .map(({ localName, className, scrollWidth }) => `${localName}.${className} is ${scrollWidth} pixels wide`),
    );
}

function inAccessibility(page: Page): Promise<string[]> {
  return findings(page, WCAG_22_AA, ['serious', 'critical']);
}

function inEveryRule(page: Page): Promise<string[]> {
  return findings(page, [...WCAG_22_AA, 'best-practice'], ['minor', 'moderate', 'serious', 'critical']);
}

async function findings(page: Page, tags: string[], impacts: readonly unknown[]): Promise<string[]> {
  // Sending axe anew, and to a second tab as it usually is, takes longer than its work.
  const axeSource = (await page.evaluate(() => 'axe' in window)) ? ';' : undefined;
  const { violations } = await new AxeBuilder({ page, axeSource })
    .setLegacyMode()
    // What frames show is the host's or a partner's.
    .options({ iframes: false, resultTypes: ['violations'] })
    .withTags(tags)
    // The app is not zoomed; it follows the device's text size.
    .disableRules('meta-viewport')
    .analyze();
  return violations
    .filter(({ impact }) => impacts.includes(impact))
    .flatMap(({ id, nodes }) => nodes.map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`));
}

/** The keys of the shipped texts, but for those that are plain words. */
function shippedKeys(): Set<string> {
  const features = path.join(import.meta.dirname, '../src/features');
  const keys = fs
    .readdirSync(features, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.json'))
    .flatMap((file) => Object.keys(JSON.parse(fs.readFileSync(path.join(features, file), 'utf8')) as object));
  return new Set(keys.filter((key) => /\w\.\w|^[a-z]+[A-Z]/.test(key)));
}
