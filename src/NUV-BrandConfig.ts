/** Colours for code that draws before a brand's style sheet is there. */
export const BrandConfig = { primaryColor: '#a2a2a2', secondaryColor: '#b8b8b8' } as const;
