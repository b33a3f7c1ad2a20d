import latinExtended from '@fontsource-variable/plus-jakarta-sans/files/plus-jakarta-sans-latin-ext-wght-normal.woff2';
import latin from '@fontsource-variable/plus-jakarta-sans/files/plus-jakarta-sans-latin-wght-normal.woff2';
import vietnamese from '@fontsource-variable/plus-jakarta-sans/files/plus-jakarta-sans-vietnamese-wght-normal.woff2';
import letters from '@fontsource-variable/plus-jakarta-sans/unicode.json';
import { Image } from 'react-native';

const FILES = [
  [latin, letters.latin],
  [latinExtended, letters['latin-ext']],
  [vietnamese, letters.vietnamese],
] as const;

/** Each file holds all weights, and is fetched when one of its letters first shows. */
export function loadKitFont(): void {
  if (typeof FontFace === 'undefined') return;
  for (const [file, unicodeRange] of FILES) {
    const address = typeof file === 'string' ? file : Image.resolveAssetSource(file).uri;
    document.fonts.add(
      new FontFace('Plus Jakarta Sans', `url(${address})`, {
        weight: '200 800',
        display: 'swap',
        unicodeRange,
      }),
    );
  }
}
