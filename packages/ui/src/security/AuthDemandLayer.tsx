import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { ThemedText } from '../components/Text';
import { spacing } from '../theme/tokens';
import type { AuthDemand } from './authDemands';
import { FullScreenLayer } from './FullScreenLayer';
import { StepUpSheet, type StepUpSheetProps } from './StepUpSheet';

/** Draws what meets a demand; calls `finish` once, with whether it was met. */
export type DemandRenderer = (finish: (met: boolean) => void, message: string) => ReactNode;

export interface DemandRenderers {
  /** Has an area chosen. Without it the person only reads the message. */
  renderArea?: DemandRenderer;
  /** Has a registration completed. Without it the person only reads the message. */
  renderRegister?: DemandRenderer;
}

interface Props extends DemandRenderers {
  demand: AuthDemand;
  api: StepUpSheetProps['api'];
}

const messageCard: DemandRenderer = (finish, message) => (
  <Card elevation="raised" padding="lg" style={styles.message}>
    <ThemedText>{message}</ThemedText>
    <Button block onPress={() => finish(false)}>
      OK
    </Button>
  </Card>
);

/** A demand over everything that is open: most are met in the middle of a dialog. */
export function AuthDemandLayer({
  demand: { challenge, finish },
  api,
  renderArea = messageCard,
  renderRegister = messageCard,
}: Props) {
  const message =
    ('message' in challenge && challenge.message) || 'Something else is needed first.';
  const name = challenge.kind === 'STEP_UP' ? "Confirm it's you" : message;
  return (
    <FullScreenLayer
      name={name}
      color="rgba(0, 0, 0, 0.45)"
      fadeIn
      onRequestClose={() => finish(false)}
    >
      {challenge.kind === 'STEP_UP' && (
        <StepUpSheet
          api={api}
          action={challenge.action}
          methods={challenge.methods}
          onDone={finish}
        />
      )}
      {challenge.kind === 'AREA' && renderArea(finish, message)}
      {challenge.kind === 'REGISTER' && renderRegister(finish, message)}
    </FullScreenLayer>
  );
}

const styles = StyleSheet.create({
  message: { width: 400, maxWidth: '92%', gap: spacing(4) },
});
