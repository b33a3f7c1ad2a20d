import { StyleSheet, View } from 'react-native';
import { onboardingOptionsApi } from '../../account/onboardingApi';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { useTopOfStep } from '../../layout/useTopOfStep';
import { useTheme } from '../../theme/ThemeProvider';
import { PALETTE, spacing } from '../../theme/tokens';
import { OptionsGate } from '../form/OptionsGate';
import { useFormOptions } from '../form/useFormOptions';
import { nextLabel, titleOf } from './layouts';
import { BusinessStep } from './steps/BusinessStep';
import { PapersStep } from './steps/PapersStep';
import { PayoutStep } from './steps/PayoutStep';
import { PlaceStep } from './steps/PlaceStep';
import { SellingStep } from './steps/SellingStep';
import { type RegistrationProps, useRegistration } from './useRegistration';

const STEPS = [BusinessStep, SellingStep, PlaceStep, PayoutStep, PapersStep];
const LAST_STEP = STEPS.length;

/**
 * The way of a merchant from the first question to the review, one step at a time. What is typed is kept on the
 * service as it goes, so that it can be gone on with at any time and on any device.
 */
export const MerchantRegistration = (props: RegistrationProps) => (
  <Wizard key={props.application.applicationId} {...props} />
);

function Wizard(props: RegistrationProps) {
  const { status, reviewNote } = props.application;
  const choices = useFormOptions(onboardingOptionsApi.merchantRegistration);
  const registration = useRegistration(props, choices.options);
  const {
    step,
    steps,
    layout,
    busy,
    busyPaper,
    error,
    saveError,
    isCutOff,
    goBack,
    goOn,
    submit,
    reloadDraft,
  } = registration;
  const Step = STEPS[step - 1] ?? BusinessStep;

  return (
    <Card testID="merchant-registration">
      <Stack>
        <Progress step={step} steps={steps} />
        <ThemedText variant="heading">{titleOf(step, layout)}</ThemedText>
        {status === 'MORE_INFORMATION_REQUIRED' && reviewNote && (
          <InlineAlert tone="alert">{reviewNote}</InlineAlert>
        )}
        <OptionsGate {...choices}>
          {(lists) => (
            <Stack>
              <View style={{ pointerEvents: busy ? 'none' : 'auto' }}>
                <Step registration={registration} options={lists} />
              </View>
              {error && <InlineAlert tone="alert">{error}</InlineAlert>}
              {saveError && (
                <Stack gap={2}>
                  <InlineAlert tone="alert">
                    {`Changes could not be saved: ${saveError.replace(/\.$/, '')}. Continue or go back to retry.`}
                  </InlineAlert>
                  {!isCutOff && (
                    <Button variant="secondary" disabled={busy} onPress={reloadDraft}>
                      Discard unsaved changes and reload saved draft
                    </Button>
                  )}
                </Stack>
              )}
              <Row>
                {step > 1 && (
                  <Button
                    variant="secondary"
                    disabled={busy}
                    onPress={goBack}
                    testID="merchant-registration-back"
                  >
                    Back
                  </Button>
                )}
                <Button
                  block
                  disabled={busy}
                  loading={busy && !busyPaper}
                  onPress={() => (step === LAST_STEP ? submit(lists) : goOn(lists))}
                  style={styles.next}
                  testID={
                    step === LAST_STEP ? 'application-submit' : 'merchant-registration-continue'
                  }
                >
                  {nextLabel(step, layout, status)}
                </Button>
              </Row>
            </Stack>
          )}
        </OptionsGate>
      </Stack>
    </Card>
  );
}

/** How far it is. Each new step begins at its top. */
function Progress({ step, steps }: { step: number; steps: readonly number[] }) {
  const theme = useTheme();
  const top = useTopOfStep(step);
  return (
    <View ref={top} style={styles.progress}>
      <ThemedText variant="bodySmall" tone="muted" testID="merchant-registration-progress">
        {`Step ${steps.filter((one) => one <= step).length} of ${steps.length}`}
      </ThemedText>
      <Row gap={1}>
        {steps.map((one) => (
          <View
            key={one}
            style={[styles.part, { backgroundColor: one <= step ? PALETTE.coral : theme.border }]}
          />
        ))}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  progress: { gap: spacing(2) },
  part: { flex: 1, height: 4, borderRadius: 2 },
  next: { flex: 1, width: 'auto' },
});
