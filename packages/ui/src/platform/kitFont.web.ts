import Regular from '@expo-google-fonts/plus-jakarta-sans/400Regular/PlusJakartaSans_400Regular.ttf';
import Medium from '@expo-google-fonts/plus-jakarta-sans/500Medium/PlusJakartaSans_500Medium.ttf';
import SemiBold from '@expo-google-fonts/plus-jakarta-sans/600SemiBold/PlusJakartaSans_600SemiBold.ttf';
import Bold from '@expo-google-fonts/plus-jakarta-sans/700Bold/PlusJakartaSans_700Bold.ttf';
import ExtraBold from '@expo-google-fonts/plus-jakarta-sans/800ExtraBold/PlusJakartaSans_800ExtraBold.ttf';
import { Image } from 'react-native';

const FILES = { 400: Regular, 500: Medium, 600: SemiBold, 700: Bold, 800: ExtraBold };

/** Makes one family with five weights; each file is fetched when text of its weight first shows. */
export function loadKitFont(): void {
  if (typeof FontFace === 'undefined') return;
  for (const [weight, file] of Object.entries(FILES)) {
    const address = typeof file === 'string' ? file : Image.resolveAssetSource(file).uri;
    document.fonts.add(
      new FontFace('Plus Jakarta Sans', `url(${address})`, { weight, display: 'swap' }),
    );
  }
}
