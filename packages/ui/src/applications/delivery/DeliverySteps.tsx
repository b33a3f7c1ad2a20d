import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import type { OnboardingApplication, OnboardingFormOptions } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import type { IconName } from '../../icons/iconNames';
import { Row, Stack } from '../../layout/Arrange';
import { useTopOfStep } from '../../layout/useTopOfStep';
import { type FormFields, textOf } from '../../onboarding/form/formValues';
import { OptionsGate } from '../../onboarding/form/OptionsGate';
import type { useFormOptions } from '../../onboarding/form/useFormOptions';
import { AgreementsBlock } from '../AgreementsBlock';
import { ChecklistBlock } from '../ChecklistBlock';
import { DocumentsSection } from '../DocumentsSection';
import { fieldCalls } from '../fieldCalls';
import { MissingCount } from '../MissingCount';
import { PartnerInvitationCode } from '../PartnerInvitationCode';
import type { ApplicationWrites } from '../useApplicationForm';
import { DeliveryApplicationStage } from './DeliveryApplicationStage';
import { DeliveryCompanyFields } from './DeliveryCompanyFields';
import { RiderFields } from './RiderFields';

interface Step {
  title: string;
  icon: IconName;
}

const PAYMENT: Step = { title: 'Where to pay you', icon: 'wallet' };
const SENDING: Step = { title: 'Check and send', icon: 'clipboard-check' };

const RIDER_STEPS: readonly Step[] = [
  { title: 'You and your vehicle', icon: 'bike' },
  { title: 'Where you deliver', icon: 'location' },
  PAYMENT,
  { title: 'Photos and invitation', icon: 'document' },
  SENDING,
];
const COMPANY_STEPS: readonly Step[] = [
  { title: 'About the business', icon: 'building' },
  { title: 'Your vehicles', icon: 'truck' },
  PAYMENT,
  { title: 'Documents and invitation', icon: 'document' },
  SENDING,
];

const PHOTOS_HINT =
  'Identity photos are optional. You can apply without them. If you add photos, only the Vemora staff reviewing your application see them.';

interface Props {
  application: OnboardingApplication;
  form: FormFields;
  choices: ReturnType<typeof useFormOptions<OnboardingFormOptions>>;
  writes: ApplicationWrites;
}

/**
 * The steps of a delivery application. The draft is saved at each one, and the last sends it. All of them stay
 * in place while one shows.
 */
export function DeliverySteps({ application, form, choices, writes }: Props) {
  const { kind, status, contacts } = application;
  const { busy, error, done } = writes;
  const isRider = kind === 'RIDER';
  const steps = isRider ? RIDER_STEPS : COMPANY_STEPS;

  const [step, setStep] = useState(0);
  const isLast = step === steps.length - 1;
  const goOn = async () => {
    if (await writes.saveAs('next')) setStep(step + 1);
  };
  const goBack = () => {
    writes.clear();
    setStep(step - 1);
  };

  const calls = fieldCalls(writes.draft, {
    guard: (call) => writes.hold('field', call, 'Please wait for the current change to finish.'),
  });
  const isHeld = !!busy || !choices.options;

  return (
    <>
      <StepHeader step={step} steps={steps}>
        {choices.error && (
          <Button variant="secondary" block icon="refresh" onPress={choices.retry}>
            Try loading choices again
          </Button>
        )}
      </StepHeader>
      <OptionsGate options={choices.options} error={choices.error}>
        {(options) => (
          <>
            {isRider ? (
              <RiderFields {...{ application, form, options, calls, step }} />
            ) : (
              // It has nothing to ask beside the documents.
              <DeliveryApplicationStage visible={step !== 3}>
                <DeliveryCompanyFields
                  {...form}
                  {...calls}
                  options={options}
                  view={application.deliveryCompany}
                  contacts={contacts}
                  stage={step}
                />
              </DeliveryApplicationStage>
            )}
            <DeliveryApplicationStage visible={step === 3}>
              <PartnerInvitationCode
                kind={kind}
                value={textOf(form.values.referralCode)}
                onChange={(code) => form.set('referralCode', code)}
              />
            </DeliveryApplicationStage>
          </>
        )}
      </OptionsGate>
      <DeliveryApplicationStage visible={step === 3}>
        <DocumentsSection
          application={application}
          hint={isRider ? PHOTOS_HINT : undefined}
          busy={busy}
          onUpload={writes.upload}
        />
      </DeliveryApplicationStage>
      <DeliveryApplicationStage visible={isLast}>
        <ChecklistBlock a={application} />
        <AgreementsBlock a={application} busy={busy} onAccept={writes.accept} />
        <MissingCount application={application} />
      </DeliveryApplicationStage>
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {done === 'save' && <InlineAlert>Saved.</InlineAlert>}
      <Stack gap={3}>
        {isLast ? (
          <Button
            size="lg"
            block
            icon="send"
            loading={busy === 'submit'}
            disabled={isHeld}
            onPress={writes.submit}
            testID="application-submit"
          >
            {status === 'MORE_INFORMATION_REQUIRED' ? 'Submit again' : 'Send application'}
          </Button>
        ) : (
          <Button
            size="lg"
            block
            icon="arrow-right"
            loading={busy === 'next'}
            disabled={isHeld}
            onPress={goOn}
            testID="delivery-application-next"
          >
            Save and continue
          </Button>
        )}
        {step > 0 && (
          <Button
            variant="secondary"
            block
            icon="arrow-left"
            disabled={!!busy}
            onPress={goBack}
            testID="delivery-application-back"
          >
            Back
          </Button>
        )}
        <Button
          variant="secondary"
          block
          loading={busy === 'save'}
          disabled={isHeld}
          onPress={writes.save}
          testID="application-save"
        >
          Save for later
        </Button>
      </Stack>
    </>
  );
}

interface HeaderProps {
  step: number;
  steps: readonly Step[];
  children: ReactNode;
}

function StepHeader({ step, steps, children }: HeaderProps) {
  const top = useTopOfStep(step);
  const { title, icon } = steps[step] ?? SENDING;
  return (
    <View ref={top} testID="delivery-application-stage">
      <Stack gap={2}>
        <ThemedText variant="bodySmall" tone="muted">
          {`Step ${step + 1} of ${steps.length}`}
        </ThemedText>
        <Row>
          <Icon name={icon} size={30} />
          <ThemedText variant="heading" style={{ flex: 1 }}>
            {title}
          </ThemedText>
        </Row>
        {children}
      </Stack>
    </View>
  );
}
