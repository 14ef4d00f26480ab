/*
 * Draws a sentence as an SVG, either tall on a ground or flat without one. The makers take the
 * words in both languages and return a function, so the language is chosen only when a visit asks
 * for the picture.
 */
import { html } from 'hono/html';
import { Markup } from './layout';
import { Visit } from './visit';

const WIDTH = 600;

/** A picture that says something, on a ground of its own. */
export function poster(english: string, french: string): (visit: Visit) => Markup {
  return ({ say }) => drawing(say(english, french), { height: 340, margin: 32 });
}

/** A flat one, which lies on a ground of the app's. */
export function strip(english: string, french: string): (visit: Visit) => Markup {
  return ({ say }) => drawing(say(english, french), { height: 110, margin: 0 });
}

/**
 * A margin of 0 also leaves out the ground. The circles grow with the height: at 340 the first has
 * a radius of 136 around x = 464, so it just touches the right edge.
 */
function drawing(text: string, { height, margin }: { height: number; margin: number }): Markup {
  return html`<svg
    xmlns="http://www.w3.org/2000/svg"
    viewBox="0 0 ${WIDTH} ${height}"
    width="${WIDTH}"
    height="${height}"
  >
    ${margin ? html`<rect width="100%" height="100%" fill="#eef2f4" />` : ''}
    <circle cx="${WIDTH - height * 0.4}" cy="${height * 0.2}" r="${height * 0.4}" fill="#16232b" opacity=".06" />
    <circle cx="${WIDTH - height * 0.2}" cy="${height * 0.8}" r="${height * 0.3}" fill="#16232b" opacity=".09" />
    <foreignObject x="${margin}" width="${WIDTH - 2 * margin}" height="${height}">
      <div
        xmlns="http://www.w3.org/1999/xhtml"
        style="height: 100%; display: flex; align-items: center; font: 600 40px/1.2 system-ui, sans-serif; color: #16232b"
      >
        ${text}
      </div>
    </foreignObject>
  </svg>`;
}
