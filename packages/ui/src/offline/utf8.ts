/**
 * Converts between JavaScript's UTF-16 units and UTF-8 bytes by hand. Encoding joins a surrogate
 * pair into one four-byte character and writes a lone half as three bytes; decoding reverses both,
 * so any string comes back unchanged. The decoder doesn't validate its input.
 */
const UNITS_AT_ONCE = 8192;

const isLeading = (unit: number) => unit >= 0xd800 && unit <= 0xdbff;
const isTrailing = (unit: number) => unit >= 0xdc00 && unit <= 0xdfff;

/**
 * Text as UTF-8. Half of a broken emoji keeps its value, which the platform's own encoder would
 * replace: what people typed must come back from storage as it was.
 */
export function utf8Encode(text: string): Uint8Array<ArrayBuffer> {
  // Three bytes for each unit is the most needed: a pair takes four bytes for two units.
  const bytes = new Uint8Array(text.length * 3);
  let end = 0;
  for (let index = 0; index < text.length; index++) {
    const unit = text.charCodeAt(index);
    // Past the end this is NaN, which is no trailing half, so a leading half at the end takes the
    // three-byte branch.
    const next = text.charCodeAt(index + 1);
    if (unit < 0x80) {
      bytes[end++] = unit;
    } else if (unit < 0x800) {
      bytes[end++] = 0xc0 | (unit >> 6);
      bytes[end++] = 0x80 | (unit & 0x3f);
    } else if (isLeading(unit) && isTrailing(next)) {
      // For 😀, d83d and de00 give 0x10000 + 0xf400 + 0x200 = 0x1f600.
      const point = 0x10000 + ((unit - 0xd800) << 10) + (next - 0xdc00);
      bytes[end++] = 0xf0 | (point >> 18);
      bytes[end++] = 0x80 | ((point >> 12) & 0x3f);
      bytes[end++] = 0x80 | ((point >> 6) & 0x3f);
      bytes[end++] = 0x80 | (point & 0x3f);
      index++;
    } else {
      bytes[end++] = 0xe0 | (unit >> 12);
      bytes[end++] = 0x80 | ((unit >> 6) & 0x3f);
      bytes[end++] = 0x80 | (unit & 0x3f);
    }
  }
  return bytes.slice(0, end);
}

export function utf8Decode(bytes: Uint8Array): string {
  let text = '';
  let units: number[] = [];
  let index = 0;
  const following = () => (bytes[index++] ?? 0) & 0x3f;
  while (index < bytes.length) {
    const lead = bytes[index++] ?? 0;
    if (lead < 0x80) {
      units.push(lead);
    } else if (lead < 0xe0) {
      units.push(((lead & 0x1f) << 6) | following());
    } else if (lead < 0xf0) {
      units.push(((lead & 0x0f) << 12) | (following() << 6) | following());
    } else {
      const point = ((lead & 0x07) << 18) | (following() << 12) | (following() << 6) | following();
      const beyond = point - 0x10000;
      units.push(0xd800 | ((beyond >> 10) & 0x3ff), 0xdc00 | (beyond & 0x3ff));
    }
    // The units are spread as arguments, whose number engines limit, so long texts are turned into
    // strings in batches.
    if (units.length >= UNITS_AT_ONCE) {
      text += String.fromCharCode(...units);
      units = [];
    }
  }
  return text + String.fromCharCode(...units);
}
