/** Compares the first three parts of two versions: 1 when `a` is the later one, -1 when `b` is, else 0. A missing part is earlier than any number. */
export function compareVersions(a: string, b: string): 1 | -1 | 0 {
  const [ofA, ofB] = [a, b].map((version) => version.split('.'));
  for (let i = 0; i < 3; i++) {
    const [x, y] = [ofA, ofB].map((parts) => (parts[i] === undefined ? NaN : Number(parts[i])));
    if (x > y || (!isNaN(x) && isNaN(y))) return 1;
    if (x < y || (isNaN(x) && !isNaN(y))) return -1;
  }
  return 0;
}

/** A signed 32-bit hash of the text. */
export function generateHash(text: string): number {
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(hash, 31) + text.charCodeAt(i)) | 0;
  return hash;
}
