/*
 * Draws a delivery vehicle as an outline in the theme's text colour, scaled from a ground of 48 by
 * 48 to the wanted size. A vehicle without an outline gets the help icon in the same size and
 * colour.
 */
import { View } from 'react-native';
import { Icon } from '../../icons/Icon';
import { Path, Svg } from '../../platform/vector';
import { useTheme } from '../../theme/ThemeProvider';
import { deliveryVehiclePath } from './deliveryVehiclePaths';

interface Props {
  /** A vehicle type of the marketplace; a question mark stands for an unknown one. */
  vehicle: string;
  /**
   * The width and height alike. The line scales along: at 24, a stroke of 2.5 is drawn 1.25 wide.
   */
  size?: number;
}

export function DeliveryVehicleGlyph({ vehicle, size = 48 }: Props) {
  const { text } = useTheme();
  const path = deliveryVehiclePath(vehicle);
  if (!path) return <Icon name="help" size={size} color={text} />;
  return (
    <View aria-hidden style={{ width: size, height: size }}>
      <Svg width={size} height={size} viewBox="0 0 48 48">
        <Path
          d={path}
          stroke={text}
          strokeWidth={2.5}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill="none"
        />
      </Svg>
    </View>
  );
}
