import { Button, type ButtonVariant, Row, SendOnEnter } from '@vemora/ui';
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import type { WriteOutcome } from '../../desk-kit/outcome/outcome';

interface Action {
  label: string;
  variant?: ButtonVariant;
  disabled: boolean;
  onPress: () => void;
}

interface Props {
  /** Their write, which says below them how it ended. */
  of?: { outcome?: WriteOutcome };
  actions: readonly Action[];
  /** The fields, side by side while there is room. */
  children: ReactNode;
}

/**
 * Fields that several actions share, with the buttons beside them while there is room. Enter presses a
 * button that stands alone; among several it would only guess.
 */
export function ActionForm({ of, actions, children }: Props) {
  const only = actions.length === 1 ? actions[0] : undefined;
  return (
    <SendOnEnter onSend={only?.disabled ? undefined : only?.onPress}>
      <Row wrap gap={2} align="flex-end">
        {Children.map(Children.toArray(children), (field) => (
          <View style={styles.field}>{field}</View>
        ))}
        {actions.length > 0 && (
          <Row wrap gap={2} style={styles.actions}>
            {actions.map(({ label, ...button }) => (
              <Button key={label} size="sm" {...button}>
                {label}
              </Button>
            ))}
          </Row>
        )}
      </Row>
      {of && <Outcome of={of} />}
    </SendOnEnter>
  );
}

const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 200, minWidth: 0 },
  // Long ones go on in further lines instead of out of the page.
  actions: { flexShrink: 1 },
});
