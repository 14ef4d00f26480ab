/*
 * Maps the public paths to their page functions and supplies the brand texts. Each path in texts
 * gets its own route, so a new entry there needs no change here.
 */
import { creditUnionTexts } from '../../creditUnionTexts';
import { HostFeature, Page } from '../../feature';
import { contactPage, ratesPage, sitePage, textPage, texts } from './pages';

/** What the credit union says about itself, to anybody. */
export const site: HostFeature = {
  texts: {
    Arguments: {
      // The two branding keys stand after the spread and so win over the same keys in
      // creditUnionTexts.
      own: (visit) => ({
        ...creditUnionTexts(visit),
        'Global.Interac.Branding.Italicized': visit.say('<i>Interac</i> e-Transfer', 'Virement <i>Interac</i>'),
        'Global.Certapay.Branding.Italicized': visit.say('<i>Interac</i> e-Transfer', 'Virement <i>Interac</i>'),
      }),
    },
  },
  pages: {
    '/': { get: (c) => c.html(sitePage(c.var.visit)) },
    '/Rates': { get: (c) => c.html(ratesPage(c.var.visit)) },
    '/ContactUs': { get: (c) => c.html(contactPage(c.var.visit)) },
    ...Object.fromEntries(Object.keys(texts).map((path) => [path, { get: textAt(path) }])),
  },
};

/**
 * Binds the path early, so textPage looks up the very key the route was made from.
 */
function textAt(path: string): Page {
  return (c) => c.html(textPage(c.var.visit, path));
}
