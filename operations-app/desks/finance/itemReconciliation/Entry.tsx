import { Card, Stack } from '@vemora/ui';
import type { ReactNode } from 'react';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Issues } from './Issues';

interface Props {
  title: string;
  lines: readonly string[];
  issues: readonly string[];
  /** What can be unfolded below it. */
  children?: ReactNode;
}

/** A record inside the report, with what is wrong with it. */
export const Entry = ({ title, lines, issues, children }: Props) => (
  <Card padding="sm">
    <Stack gap={2}>
      <RecordLine title={title} lines={lines} />
      <Issues of={issues} />
      {children}
    </Stack>
  </Card>
);
