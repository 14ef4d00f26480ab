/*
 * Supplies the home page with its marketing banners, a maintenance notice and a tip, and tells
 * where a banner leads. The setup answer gives each banner a link name, and legacyURL looks a node
 * up in the promotions table, whose keys are those same names. A link and its key must therefore
 * change together.
 */
import { dayFromToday, dayText } from '../../days';
import { HostFeature } from '../../feature';
import { strip } from '../../pictures';

/** Where a banner leads: a launch item of the app, or an address. */
const promotions: Record<string, { item?: object; url?: (root: string) => string }> = {
  SchoolSavings: { item: { feature: 'Calculator2', featurePathType: 1, path: 'calculators', authenticate: false } },
  SpringRates: { item: { feature: 'Rates', featurePathType: 2, path: '', serverPath: '/Rates', authenticate: false } },
  Mortgage: { url: (root) => `${root}/app/MortgageApplication` },
};

export const banners: HostFeature = {
  methods: {
    bannerSetup: {
      // Built anew for each request, so the dates move along with the calendar. On the 10th the
      // window runs from midnight on the 9th to midnight at the start of the 12th, which keeps the
      // banners current on any day.
      get: ({ bank, say }) => ({
        marketingBannerConfigurationList: [
          {
            src: text(
              say('Saving for school?', 'Vous épargnez pour les études?'),
              say('See what a grant adds to your plan.', 'Voyez ce qu’une subvention y ajoute.'),
            ),
            link: 'SchoolSavings',
          },
          {
            src: `<img src="/SharedContent/Images/spring-rates.svg" alt="${say('Spring rates are here', 'Les taux du printemps sont là')}">`,
            link: 'SpringRates',
          },
          {
            src: text(
              say('Looking for a home?', 'Vous cherchez une maison?'),
              say('Apply for a mortgage in ten minutes.', 'Demandez un prêt hypothécaire en dix minutes.'),
            ),
            link: 'Mortgage',
          },
        ],
        isMarketingBannerCloseButtonEnabled: true,
        isMaintenanceBannerEnabled: bank.situation.maintenance,
        maintenanceMessage: say(
          '<b>Maintenance:</b> transfers are slower than usual today.',
          '<b>Entretien :</b> les virements sont plus lents aujourd’hui.',
        ),
        startDate: `${dayText(dayFromToday(-1))}T00:00:00`,
        endDate: `${dayText(dayFromToday(2))}T00:00:00`,
        tips: say('<b>Tip:</b> swipe to see more icons.', '<b>Conseil :</b> glissez pour voir d’autres icônes.'),
      }),
    },
    legacyURL: {
      get: ({ root }, { node }) => {
        // A node without an entry falls back to an empty object, and the answer keeps its shape,
        // with an empty string and null.
        const { item, url } = promotions[String(node)] ?? {};
        // A known node fills one of the two: SpringRates gives its launch item as a JSON string
        // and a null url, Mortgage an empty string and an address under the root.
        return [{ bannerJson: [item ? JSON.stringify(item) : ''], url: [url?.(root) ?? null] }];
      },
    },
  },
  pictures: {
    '/SharedContent/Images/spring-rates.svg': strip('Spring rates are here', 'Les taux du printemps sont là'),
  },
};

function text(title: string, line: string): string {
  return `<p><b>${title}</b><br>${line}</p>`;
}
