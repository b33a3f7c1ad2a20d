import { Badge, Row, ThemedText, type Tone } from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ActionsBeside } from './ActionsBeside';

interface Props {
  state: string;
  tone: Tone;
  /** Buttons, at the end of the line while there is room. */
  actions?: ReactNode;
  /** The record in one text. */
  children: string;
}

/** A record told in one text after the badge with its state. */
export const StateLine = ({ state, tone, actions, children }: Props) => (
  <ActionsBeside name={children} actions={actions}>
    <Row gap={2} align="flex-start">
      <Badge tone={tone}>{state}</Badge>
      <ThemedText style={styles.text}>{children}</ThemedText>
    </Row>
  </ActionsBeside>
);

const styles = StyleSheet.create({ text: { flexShrink: 1, minWidth: 0 } });
