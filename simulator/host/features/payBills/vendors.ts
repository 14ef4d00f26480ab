/**
 * Turns a table of vendor names by category into numbered lists of categories and vendors.
 */
const NAMES: Record<string, readonly string[]> = {
  Utilities: ['City Hydro', 'Northern Gas', 'Harbour Water & Sewer', 'Coastal Hydro Cooperative', 'brightWatt Solar'],
  'Phone and Internet': ['Lakeside Telecom', 'Island Cable', 'airLink Mobile'],
  'Credit Cards': ['Quayside Store Card', 'North Fuel Card'],
  'Taxes and Fees': ['City Property Tax', 'Provincial Revenue Office', 'Harbour Mooring Fees'],
  Insurance: ['Anchor Home Insurance', 'Evergreen Life'],
  Education: [],
};

export const CATEGORIES = Object.keys(NAMES).map((description, index) => ({ id: index + 1, description }));

/**
 * Ids follow position: Northern Gas, second in category 1, gets 101. Inserting a name or category
 * shifts later ids, and a category has room for 100 vendors before ids overlap.
 */
export const VENDORS = CATEGORIES.flatMap(({ id, description: category }) =>
  NAMES[category].map((description, index) => ({ vendorId: id * 100 + index, description, categoryId: id })),
);
