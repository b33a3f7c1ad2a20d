import { useState } from 'react';
import { type ImageSourcePropType, View } from 'react-native';
import { Mask } from '../platform/Mask';
import { Path, Svg } from '../platform/vector';
import { useTheme } from '../theme/ThemeProvider';
import { GLYPHS } from './glyphs';
import { ICON_NAMES, type IconName } from './iconNames';
import { ICON_IMAGES } from './pictures';

/** One missing picture makes every icon a glyph, so that no screen mixes the two. */
export const ICON_PICTURES_COMPLETE = ICON_NAMES.every((name) => ICON_IMAGES[name] !== undefined);

const KNOWN: ReadonlySet<string> = new Set(ICON_NAMES);

export interface IconProps {
  name: IconName;
  /** Width and height of the icon's square, in points. */
  size?: number;
  /** The theme's text colour where absent. */
  color?: string;
  /** For glyphs; a picture has its strokes already. */
  strokeWidth?: number;
  /** Fills the closed shapes. Only a glyph can do that, so a filled icon is always one. */
  fill?: string;
  /** Makes the icon an image for screen readers, which otherwise pass it over. */
  accessibilityLabel?: string;
  testID?: string;
}

export function Icon({
  name,
  size = 20,
  color,
  strokeWidth = 2,
  fill,
  accessibilityLabel,
  testID,
}: IconProps) {
  const theme = useTheme();
  const [failedPicture, setFailedPicture] = useState<ImageSourcePropType>();
  const shade = color ?? theme.text;

  // Names also come from the service and from stored records, where a type can't vouch for them.
  const known = KNOWN.has(name);
  const picture = fill === undefined && known && ICON_PICTURES_COMPLETE && ICON_IMAGES[name];

  return (
    <View
      testID={testID}
      style={{ width: size, height: size }}
      {...(accessibilityLabel
        ? { accessible: true, role: 'img', 'aria-label': accessibilityLabel }
        : { 'aria-hidden': true })}
    >
      {picture && picture !== failedPicture ? (
        <Mask
          key={name}
          picture={picture}
          color={shade}
          size={size}
          onError={() => setFailedPicture(picture)}
          testID={testID && `${testID}-picture`}
        />
      ) : (
        <Svg width={size} height={size} viewBox="0 0 24 24">
          <Path
            d={GLYPHS[known ? name : 'tag']}
            stroke={shade}
            strokeWidth={strokeWidth}
            strokeLinecap="round"
            strokeLinejoin="round"
            fill={fill ?? 'none'}
          />
        </Svg>
      )}
    </View>
  );
}
