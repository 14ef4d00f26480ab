const PALETTE = [
  '#3366CC',
  '#DC3912',
  '#FF9900',
  '#109618',
  '#990099',
  '#0099C6',
  '#DD4477',
  '#66AA00',
  '#B82E2E',
  '#316395',
  '#994499',
  '#FF9900',
];

function getColorIndex(index: number): number {
  return index % PALETTE.length;
}

/** The colour of the category at that position, in the pie and in the list beside it. */
export function getColorbyIndex(index: number): string {
  return PALETTE[getColorIndex(index)];
}
