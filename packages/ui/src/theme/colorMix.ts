const NAMED: Record<string, string> = { white: '#ffffff', black: '#000000' };

export type Rgb = [red: number, green: number, blue: number];

/** The channels, 0 to 255, of "#abc" or "#aabbcc"; the "#" may be missing. */
export function hexToRgb(color: string): Rgb {
  const digits = color.replace('#', '');
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const value = Number.parseInt(full, 16);
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255];
}

/** `first` at `percent`, the rest `second`. */
export function colorMix(first: string, percent: number, second: string): string {
  const share = percent / 100;
  const under = hexToRgb(NAMED[second] ?? second);
  const mixed = hexToRgb(NAMED[first] ?? first).map((channel, index) => {
    const value = channel * share + (under[index] ?? 0) * (1 - share);
    const whole = Math.round(Math.min(255, Math.max(0, value)));
    return whole.toString(16).padStart(2, '0');
  });
  return `#${mixed.join('')}`;
}
