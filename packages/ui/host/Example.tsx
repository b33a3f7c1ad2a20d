import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ThemedText } from '../src/components/Text';
import { Stack } from '../src/layout/Arrange';

interface Props {
  title: string;
  /** Of the space that the component gets, in points; all there is where absent. */
  width?: number;
  /** For components that fill the height they are given. */
  height?: number;
  children: ReactNode;
}

/** One state of a component, with a caption. */
export const Example = ({ title, width, height, children }: Props) => (
  <Stack gap={2}>
    <ThemedText variant="caption" tone="muted">
      {title}
    </ThemedText>
    <View style={{ width, height, maxWidth: '100%' }}>{children}</View>
  </Stack>
);
