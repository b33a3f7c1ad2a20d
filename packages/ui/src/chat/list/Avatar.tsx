import { useState } from 'react';
import { Image, View } from 'react-native';
import { brandAccent } from '../../components/accent';
import { Text, textStyle } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import type { IconName } from '../../icons/iconNames';
import { useTheme } from '../../theme/ThemeProvider';
import { type Theme, tintBackground, tintForeground } from '../../theme/themes';
import { resolveFileLink } from '../fileLinks';

export type AvatarKind =
  'person' | 'customer' | 'assistant' | 'merchant' | 'support' | 'rider' | 'pudo';

export interface AvatarProps {
  /** Gives the initials where the kind has no glyph. */
  name: string;
  kind?: AvatarKind;
  imageUrl?: string | null;
  size?: number;
}

interface KindLook {
  icon?: IconName;
  color: (theme: Theme) => string;
}

const PERSON: KindLook = { color: brandAccent };

const KINDS: Partial<Record<string, KindLook>> = {
  person: PERSON,
  customer: PERSON,
  assistant: { icon: 'assistant', color: brandAccent },
  merchant: { icon: 'store', color: brandAccent },
  support: { icon: 'headset', color: (theme) => theme.info },
  rider: { icon: 'bike', color: brandAccent },
  pudo: { icon: 'warehouse', color: brandAccent },
};

/** The first character of the first and of the last word. */
export function initialsOf(name: string): string {
  const words = name.trim().split(/\s+/);
  const ends = words.length > 1 ? [words[0], words.at(-1)] : [words[0]];
  // A character may take two places in a text, as emoji do.
  return ends
    .map((word = '') => [...word][0] ?? '')
    .join('')
    .toUpperCase();
}

export function Avatar({
  name = '',
  kind = 'person',
  imageUrl,
  size: givenSize = 44,
}: AvatarProps) {
  const theme = useTheme();
  const [failedUrl, setFailedUrl] = useState<string>();
  const size = Math.round(givenSize);
  const disc = {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
  } as const;

  if (imageUrl && imageUrl !== failedUrl) {
    return (
      <Image
        key={imageUrl}
        source={{ uri: resolveFileLink(imageUrl) }}
        accessible
        accessibilityRole="image"
        accessibilityLabel={`${name}, profile picture`}
        onError={() => setFailedUrl(imageUrl)}
        style={{
          width: size,
          height: size,
          borderRadius: size / 2,
          backgroundColor: theme.neutralBg,
        }}
      />
    );
  }

  const { icon, color } = KINDS[kind] ?? PERSON;
  const glyph = name.trim() === '' ? (icon ?? 'profile') : icon;
  const shade = tintForeground(color(theme), theme);
  return (
    <View aria-hidden style={[disc, { backgroundColor: tintBackground(color(theme), theme, 20) }]}>
      {glyph ? (
        <Icon name={glyph} size={Math.round(size * 0.46)} color={shade} />
      ) : (
        <Text
          maxFontSizeMultiplier={1}
          style={[
            textStyle('label'),
            { color: shade, fontSize: Math.round(size * 0.36), lineHeight: Math.round(size * 0.5) },
          ]}
        >
          {initialsOf(name)}
        </Text>
      )}
    </View>
  );
}
