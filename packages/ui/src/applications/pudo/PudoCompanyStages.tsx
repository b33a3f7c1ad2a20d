import { useState } from 'react';
import { View } from 'react-native';
import type { OnboardingApplication, OnboardingFormOptions } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { useTopOfStep } from '../../layout/useTopOfStep';
import { textOf } from '../../onboarding/form/formValues';
import { OptionsGate } from '../../onboarding/form/OptionsGate';
import type { useFormOptions } from '../../onboarding/form/useFormOptions';
import { AgreementsBlock } from '../AgreementsBlock';
import { ChecklistBlock } from '../ChecklistBlock';
import { fieldCalls } from '../fieldCalls';
import { MissingCount } from '../MissingCount';
import { PartnerInvitationCode } from '../PartnerInvitationCode';
import type { ApplicationForm, ApplicationWrites } from '../useApplicationForm';
import { FacilityCompanyFields } from './FacilityCompanyFields';
import { PudoCorrections } from './PudoCorrections';
import { PudoDocuments } from './PudoDocuments';
import { PUDO_STAGE_TITLES } from './pudoDraft';

const LAST = PUDO_STAGE_TITLES.length - 1;

interface Props {
  application: OnboardingApplication;
  form: ApplicationForm;
  choices: ReturnType<typeof useFormOptions<OnboardingFormOptions>>;
  writes: ApplicationWrites;
}

/** The stages of a pickup company's application. Going on saves it, and the last stage sends it. */
export function PudoCompanyStages({ application, form, choices, writes }: Props) {
  const { kind, status, contacts, facilityCompany } = application;
  const { busy, error, done } = writes;
  const isReturned = status === 'MORE_INFORMATION_REQUIRED';

  // A company that stands only adds pickup points.
  const first = facilityCompany?.addFacilitiesToOrganizationId ? 1 : 0;
  const [stage, setStage] = useState<number>(first);
  const top = useTopOfStep(stage);
  const isLast = stage === LAST;
  const stages = PUDO_STAGE_TITLES.map((title, position) => ({ title, position })).slice(first);

  const goTo = (next: number) => {
    writes.clear();
    setStage(next);
  };
  const saveAndGoTo = async (key: string, next: number) => {
    if (await writes.saveAs(key)) setStage(next);
  };

  const calls = fieldCalls(writes.draft, {
    placeKey: 'facilityKey',
    guard: (call) => writes.hold('field', call, 'Please finish the current action first.'),
  });
  const isWorking = !!busy;
  const isHeld = isWorking || !choices.options;

  return (
    <>
      {isReturned && (
        <PudoCorrections application={application}>
          {stages.map(({ title, position }) => (
            <Button
              key={title}
              size="sm"
              variant="secondary"
              loading={busy === `save-${position}`}
              disabled={isWorking}
              onPress={() => saveAndGoTo(`save-${position}`, position)}
            >
              {title}
            </Button>
          ))}
        </PudoCorrections>
      )}
      <View ref={top}>
        <ThemedText variant="bodySmall" tone="muted" testID="pudo-registration-progress">
          {`Step ${stage - first + 1} of ${stages.length}`}
        </ThemedText>
        <ThemedText variant="heading">{PUDO_STAGE_TITLES[stage]}</ThemedText>
      </View>
      <Stack style={{ pointerEvents: isWorking ? 'none' : 'auto' }}>
        <OptionsGate {...choices}>
          {(options) => (
            <>
              {stage === 0 && (
                <PartnerInvitationCode
                  kind={kind}
                  value={textOf(form.values.referralCode)}
                  onChange={(code) => form.set('referralCode', code)}
                />
              )}
              <FacilityCompanyFields
                {...{ ...form, ...calls, options, stage, contacts }}
                view={facilityCompany}
              />
            </>
          )}
        </OptionsGate>
        {isLast && (
          <>
            <PudoDocuments application={application} busy={busy} onUpload={writes.upload} />
            <ChecklistBlock a={application} />
            <AgreementsBlock a={application} busy={busy} onAccept={writes.accept} />
          </>
        )}
      </Stack>
      {isLast && <MissingCount application={application} />}
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {done?.startsWith('save') && <InlineAlert>Saved.</InlineAlert>}
      {isLast && (
        <Row wrap gap={2}>
          {stages.slice(0, -1).map(({ title, position }) => (
            <Button
              key={title}
              size="sm"
              variant="secondary"
              disabled={isWorking}
              onPress={() => goTo(position)}
            >
              {`Edit ${title.toLowerCase()}`}
            </Button>
          ))}
        </Row>
      )}
      <Stack gap={3}>
        {isLast ? (
          <Button
            size="lg"
            block
            loading={busy === 'submit'}
            disabled={isHeld}
            onPress={writes.submit}
            testID="application-submit"
          >
            {isReturned ? 'Send again' : 'Send application'}
          </Button>
        ) : (
          <Button
            size="lg"
            block
            loading={busy === 'save-next'}
            disabled={isHeld}
            onPress={() => saveAndGoTo('save-next', stage + 1)}
            testID="pudo-registration-next"
          >
            Save and continue
          </Button>
        )}
        {stage > first && (
          <Button
            variant="secondary"
            block
            disabled={isWorking}
            onPress={() => goTo(stage - 1)}
            testID="pudo-registration-back"
          >
            Back
          </Button>
        )}
        <Button
          variant="secondary"
          loading={busy === 'save'}
          disabled={isHeld}
          onPress={writes.save}
          testID="application-save"
        >
          Save
        </Button>
      </Stack>
    </>
  );
}
