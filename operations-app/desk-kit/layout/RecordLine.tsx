import { Row, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { joined } from '../words';
import { ActionsBeside } from './ActionsBeside';

type Lines = readonly (string | false | null | undefined)[];

interface Props {
  title: string;
  /** Right after the title: a badge. */
  mark?: ReactNode;
  /** What else is known, a line each; those that are missing are left out. */
  lines?: Lines;
  /** What is wrong or must be done, below them. */
  alerts?: Lines;
  /** Buttons, at the end of the line while there is room. */
  actions?: ReactNode;
  /** What stands out from the muted lines, below them. */
  children?: ReactNode;
}

/** A record among others in a card, with what can be done for it. */
export const RecordLine = ({ title, mark, lines = [], alerts = [], actions, children }: Props) => (
  // One fact more tells it from others of its title.
  <ActionsBeside
    name={joined(title, (lines.find(Boolean) || '').split(' · ')[0])}
    actions={actions}
  >
    <Row wrap gap={1}>
      <ThemedText variant="subheading" style={styles.title}>
        {title}
      </ThemedText>
      {mark}
    </Row>
    {lines.filter(Boolean).map((line) => (
      <ThemedText key={String(line)} variant="bodySmall" tone="muted">
        {line}
      </ThemedText>
    ))}
    {children}
    {alerts.filter(Boolean).map((line) => (
      <ThemedText key={String(line)} variant="bodySmall" tone="alert">
        {line}
      </ThemedText>
    ))}
  </ActionsBeside>
);

const styles = StyleSheet.create({
  // A long code without blanks goes on in a further line instead of under the buttons.
  title: { flexShrink: 1, minWidth: 0 },
});
