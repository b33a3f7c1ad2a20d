import { Card, Section, Stack, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';

interface Props {
  title?: string;
  /** A remark is muted. Missing lines are left out. */
  lines: readonly (string | { remark: string } | false | null | undefined)[];
  children?: ReactNode;
}

/** What the service reports, a line each. */
export const LinesCard = ({ title, lines, children }: Props) => (
  <Card padding="sm">
    <Section title={title}>
      <Stack gap={1}>
        {lines.map((line, place) => {
          if (!line) return null;
          const remark = typeof line === 'object';
          return (
            <ThemedText
              // biome-ignore lint/suspicious/noArrayIndexKey: lines have no name, and may be alike
              key={place}
              variant={remark ? 'bodySmall' : 'body'}
              tone={remark ? 'muted' : 'default'}
            >
              {remark ? line.remark : line}
            </ThemedText>
          );
        })}
      </Stack>
      {children}
    </Section>
  </Card>
);
