import type { ReactNode } from 'react';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';

interface Props {
  title: string;
  intro: string;
  children: ReactNode;
  testID: string;
}

/** The frame of a partner's own editor. */
export const Shell = ({ title, intro, children, testID }: Props) => (
  <Stack gap={4} testID={testID} style={{ width: '100%', maxWidth: 640 }}>
    <Stack gap={1}>
      <ThemedText variant="title" accessibilityRole="header">
        {title}
      </ThemedText>
      <ThemedText tone="muted">{intro}</ThemedText>
    </Stack>
    {children}
  </Stack>
);
