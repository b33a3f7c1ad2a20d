import { View } from 'react-native';
import { Path, Svg } from '../platform/vector';
import { qrOutline } from './qrOutline';

export interface QrCodeProps {
  value: string;
  size?: number;
  /** For screen readers. */
  label?: string;
  testID?: string;
}

/** Scanners find a symbol by the white around it, four of its squares wide. */
const QUIET = 4;

/** A text to be scanned: black on white in every theme. */
export function QrCode({ value, size = 180, label = 'QR code', testID }: QrCodeProps) {
  const { modules, outline } = qrOutline(value);
  const side = modules + 2 * QUIET;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      testID={testID}
      style={{ width: size, height: size, backgroundColor: '#fff' }}
    >
      <Svg width={size} height={size} viewBox={`${-QUIET} ${-QUIET} ${side} ${side}`}>
        <Path d={outline} fill="#000" />
      </Svg>
    </View>
  );
}
