/** What shows a widget of the partner elsewhere. */
export { PartnerWidget } from './directives/partnerWidget';
export { PartnerMember, type WidgetPage } from './services/partnerMember';
export { ServiceMoneyManager } from './services/serviceMoneyManager';
