import { Card, Section } from '@vemora/ui';
import type { ReactNode } from 'react';
import { Data } from '../record/Data';
import { RawAnswer, type RawRead } from './RawAnswer';
import { ToolFields } from './ToolFields';
import type { ToolRow } from './tool';
import type { Tools } from './useTools';

export interface ToolCardData {
  title: string;
  note?: string;
  rows?: readonly ToolRow[];
  /** What is known already, below the fields. */
  answer?: { read: RawRead; failed: string };
}

interface Props extends ToolCardData {
  of: Tools;
  /** Between the note and the fields. */
  children?: ReactNode;
}

/** Tools that belong together. */
export const ToolCard = ({ of: tools, title, note, rows = [], answer, children }: Props) => (
  <Card>
    <Section title={title} description={note}>
      {children}
      {rows.map((row) => (
        <ToolFields key={row.actions[0]?.label} of={tools} {...row} />
      ))}
      {answer && <RawAnswer {...answer} />}
    </Section>
  </Card>
);

/** The last answer that a tool was to show. */
export const ToolResult = ({ of: { result } }: { of: Tools }) =>
  result ? (
    <Card>
      <Section title="Result">
        <Data value={result} />
      </Section>
    </Card>
  ) : null;
