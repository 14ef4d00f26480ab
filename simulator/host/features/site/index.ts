import { brands } from '../../brands';
import { HostFeature, Page } from '../../feature';
import { contactPage, ratesPage, sitePage, textPage, texts } from './pages';

/** What the credit union says about itself, to anybody. */
export const site: HostFeature = {
  texts: {
    Arguments: {
      own: ({ brand, say }) => ({
        'Global.CreditUnion.Label': say(...brands[brand].name),
        'Global.CreditUnion.Phone': brands[brand].phone,
        'Global.Interac.Branding.Italicized': say('<i>Interac</i> e-Transfer', 'Virement <i>Interac</i>'),
        'Global.Certapay.Branding.Italicized': say('<i>Interac</i> e-Transfer', 'Virement <i>Interac</i>'),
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

function textAt(path: string): Page {
  return (c) => c.html(textPage(c.var.visit, path));
}
