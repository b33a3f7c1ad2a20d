import { Card, Section, ThemedText } from '@vemora/ui';
import { Fragment, type ReactNode } from 'react';
import { Data } from '../record/Data';
import { RawAnswer, type RawRead } from './RawAnswer';
import { ToolFields } from './ToolFields';
import type { ToolRow } from './tool';
import type { Tools } from './useTools';

interface KnownAnswer {
  read: RawRead;
  failed: string;
}

export interface ToolCardData {
  title: string;
  note?: string;
  /** What holds now, above the fields that change it. */
  current?: KnownAnswer;
  rows?: readonly ToolRow[];
  /** What follows from the buttons, below them. */
  footnote?: string;
  /** What is known already, below the fields. */
  answer?: KnownAnswer;
}

interface Props extends ToolCardData {
  of: Tools;
  /** Between the note and the fields. */
  children?: ReactNode;
  /** What stands right below a row, such as the answer that it asked for. */
  under?: (row: ToolRow) => ReactNode;
}

/** Tools that belong together. */
export function ToolCard(props: Props) {
  const { of: tools, title, note, current, rows = [], footnote, answer, children, under } = props;
  return (
    <Card>
      <Section title={title} description={note}>
        {children}
        {current && <RawAnswer {...current} />}
        {rows.map((row) => (
          <Fragment key={row.actions[0]?.label ?? 'fields'}>
            <ToolFields of={tools} {...row} />
            {under?.(row)}
          </Fragment>
        ))}
        {footnote && (
          <ThemedText variant="caption" tone="muted">
            {footnote}
          </ThemedText>
        )}
        {answer && <RawAnswer {...answer} />}
      </Section>
    </Card>
  );
}

/** The last answer that a tool was to show. */
export const ToolResult = ({ of: { result } }: { of: Tools }) =>
  result ? (
    <Card>
      <Section title="Result">
        <Data value={result} />
      </Section>
    </Card>
  ) : null;
