import { onboardingOptionsApi } from '../account/onboardingApi';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { Row } from '../layout/Arrange';
import { useFormOptions } from '../onboarding/form/useFormOptions';
import { loadedLater } from '../states/loadedLater';
import { AgreementsBlock } from './AgreementsBlock';
import type { ApplicationCardProps } from './ApplicationCard';
import { isEditable, PARTNER_FORM_KINDS } from './applicationTables';
import { applicationTitle } from './applicationTitle';
import { CardFrame } from './CardFrame';
import { ChecklistBlock } from './ChecklistBlock';
import { DocumentsSection } from './DocumentsSection';
import { FollowUp } from './FollowUp';
import { MissingCount } from './MissingCount';
import { PlainFields, plainBody } from './PlainFields';
import { useApplicationForm } from './useApplicationForm';

/** Staff, who apply with their name alone, load neither. */
const PartnerForm = loadedLater(async () => (await import('./PartnerForm')).PartnerForm);
const PudoCompanyCard = loadedLater(
  async () => (await import('./pudo/PudoCompanyCard')).PudoCompanyCard,
);

const DOCUMENT_HINTS: Readonly<Record<string, string | undefined>> = {
  RIDER:
    'Identity verification is optional. You can add your National ID (front and back), a passport photo page or a refugee ID (front and back) with a clear photo of your face if you want the extra confidence it gives customers and partners - and you can go online, be offered work and be paid without it. Only Vemora staff who review applications ever see these photos.',
  OPERATOR:
    'Your National ID is optional. If you add it, both sides are needed. Uploading it does not verify it.',
};

/** Merchants answer these questions in their own registration. */
const WITHOUT_CHECKLIST: readonly string[] = ['MERCHANT', 'MERCHANT_COMPANY'];

/** One application: its form while it can be changed, and then how it stands. */
export function ExistingApplicationCard(props: ApplicationCardProps) {
  const Card = props.application.kind === 'PUDO_COMPANY' ? PudoCompanyCard : OnePageCard;
  return <Card {...props} />;
}

function OnePageCard({ application, onChange, onCheck }: ApplicationCardProps) {
  const { kind, status } = application;
  const isPartner = PARTNER_FORM_KINDS.includes(kind);
  const choices = useFormOptions(onboardingOptionsApi.options);
  const { form, writes } = useApplicationForm({
    application,
    onChange,
    body: isPartner ? undefined : (values) => plainBody(kind, values),
  });
  const { busy, error, done } = writes;

  return (
    <CardFrame application={application} title={applicationTitle(application)}>
      {isEditable(application) ? (
        <>
          {isPartner ? (
            <PartnerForm {...{ application, form, choices, writes }} />
          ) : (
            <PlainFields kind={kind} values={form.values} set={form.set} />
          )}
          <DocumentsSection
            application={application}
            hint={DOCUMENT_HINTS[kind]}
            busy={busy}
            onUpload={writes.upload}
          />
          {!WITHOUT_CHECKLIST.includes(kind) && <ChecklistBlock a={application} />}
          <AgreementsBlock a={application} busy={busy} onAccept={writes.accept} />
          <MissingCount application={application} />
          {error && <InlineAlert tone="alert">{error}</InlineAlert>}
          {done === 'save' && <InlineAlert>Saved.</InlineAlert>}
          <Row wrap>
            <Button
              variant="secondary"
              loading={busy === 'save'}
              disabled={!!busy}
              onPress={writes.save}
              testID="application-save"
            >
              Save
            </Button>
            <Button
              loading={busy === 'submit'}
              disabled={!!busy}
              onPress={writes.submit}
              testID="application-submit"
            >
              {status === 'MORE_INFORMATION_REQUIRED' ? 'Submit again' : 'Submit application'}
            </Button>
          </Row>
        </>
      ) : (
        <FollowUp application={application} onCheck={onCheck} />
      )}
    </CardFrame>
  );
}
