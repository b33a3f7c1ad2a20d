import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

interface Props {
  /** The content is out of sight for a moment. */
  away: boolean;
  children: ReactNode;
}

/**
 * Stays as tall as it was while its records are read again: a page that became short would lose the place
 * to which a worker had scrolled.
 */
export function KeepsRoom({ away, children }: Props) {
  const [height, setHeight] = useState(0);
  return (
    <View
      style={away && { minHeight: height }}
      onLayout={({ nativeEvent }) => away || setHeight(nativeEvent.layout.height)}
    >
      {children}
    </View>
  );
}
