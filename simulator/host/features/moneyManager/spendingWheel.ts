/*
 * Renders a whole HTML page with a ring chart and a legend of this month's spending. The ledger's
 * sums are filtered, turned into percentages of their total, and walked once to make a ring
 * segment and a legend line for each category. Segment and line take their colour by the same
 * index, which is what ties them together for the reader.
 */
import { html } from 'hono/html';
import { Markup } from '../../layout';
import { money, sum } from '../../money';
import { Visit } from '../../visit';
import { categoryName } from '../spending/categories';
import { entriesOfThisMonth, sumsByCategory } from '../spending/ledger';

const COLOURS = ['#3366cc', '#dc3912', '#ff9900', '#109618', '#990099', '#0099c6', '#dd4477', '#66aa00', '#b82e2e'];

/** The partner's wheel, for a frame: what the member has spent this month, by category. */
export function spendingWheel(visit: Visit): Markup {
  const { member, language } = visit;
  // A sum of zero or less has no arc to draw. Leaving it out also keeps the total above zero
  // whenever there is a part to divide; without spending, ring and list are empty.
  const spent = sumsByCategory(entriesOfThisMonth(member)).filter(({ netSpending }) => netSpending > 0);
  const total = sum(spent.map(({ netSpending }) => netSpending));
  let before = 0;
  const parts = spent.map(({ categoryId, netSpending }, i) => {
    const share = (netSpending / total) * 100;
    // The radius gives a circumference of 100, so dash lengths are percentages. An offset of 25
    // moves the start from three o'clock to twelve. Sums of 30 and 90 give shares of 25 and 75:
    // dashes 25 75 at offset 25, then 75 25 at offset 0, which begins where the first ended.
    const ring = html`<circle
      r="15.9155"
      cx="20"
      cy="20"
      fill="none"
      stroke="${COLOURS[i]}"
      stroke-width="6"
      stroke-dasharray="${share} ${100 - share}"
      stroke-dashoffset="${25 - before}"
    />`;
    // Added after the ring is built, as a segment starts where the earlier ones end.
    before += share;
    return {
      ring,
      line: html`<li style="color: ${COLOURS[i]}">
        <span>${categoryName(visit, categoryId)}: ${money(netSpending, language)}</span>
      </li>`,
    };
  });
  return html`<!doctype html>
    <html lang="${language}">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${visit.say('Spending', 'Dépenses')}</title>
      <style>
        body {
          margin: 0;
          min-height: 100vh;
          display: flex;
          flex-wrap: wrap;
          align-content: center;
          align-items: center;
          justify-content: center;
          gap: 16px;
          font:
            600 14px/1.6 system-ui,
            sans-serif;
        }
        svg {
          width: min(180px, 45vw, 52vh);
        }
        ul {
          margin: 0;
          padding: 0 16px;
        }
        span {
          color: #16232b;
        }
        /* In a card of the home screen nothing can be scrolled. */
        @media (max-height: 360px) and (max-width: 420px) {
          body {
            flex-wrap: nowrap;
            gap: 8px;
            font-size: 12px;
          }
          svg {
            flex: none;
            width: 36vw;
          }
          ul {
            padding-right: 0;
          }
        }
      </style>
      <svg viewBox="0 0 40 40" aria-hidden="true">${parts.map(({ ring }) => ring)}</svg>
      <ul>
        ${parts.map(({ line }) => line)}
      </ul>
    </html>`;
}
