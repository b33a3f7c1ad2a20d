import { useQuery, useQueryClient } from '@tanstack/react-query';
import { Card, InlineAlert, Row, Section, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  DocumentType,
  RecruitmentSettings,
  RecruitmentSettingsAnswer,
} from '../../../api/recruitment/recruitmentRecords';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { errTextWithFields } from '../common/recruitmentWords';
import { ToggleButton } from '../common/ToggleButton';
import { recruitmentSettings } from '../queries';
import {
  bytesIn,
  inMegabytes,
  NOTICES,
  SETTINGS_KINDS,
  type SettingsForm,
  TYPE_NAMES,
  toSettingsForm,
} from './settingsForm';

/** Candidate contact, documents, how long applications are kept, and e-mails to staff. */
export function Settings() {
  const settings = useQuery(recruitmentSettings());
  return (
    <RecruitmentRead of={settings} what="recruitment settings" skeleton="detail">
      {(read) => <SettingsCards of={read} />}
    </RecruitmentRead>
  );
}

function SettingsCards({ of: { settings, limits } }: { of: RecruitmentSettingsAnswer }) {
  const queries = useQueryClient();
  const form = useForm<SettingsForm, typeof SETTINGS_KINDS>(toSettingsForm(settings), {
    kinds: SETTINGS_KINDS,
  });
  const { allowedTypes, notifyNewApplication, notifyApprovalNeeded, notifyDecision } = form.values;
  const edited = (): RecruitmentSettings => ({
    ...settings,
    allowedTypes,
    notifyNewApplication,
    notifyApprovalNeeded,
    notifyDecision,
    contactEmail: form.toSend('contactEmail', null),
    maxFileBytes: bytesIn(form.toSend('megabytes')),
    maxSupportingDocuments: form.toSend('supportingDocuments', 0),
    retentionDays: form.toSend('retentionDays', null),
    interviewReminderHours: form.toSend('interviewHours', 0),
    decisionReminderDays: form.toSend('decisionDays', 0),
  });
  const save = useWrite({
    form,
    restsOn: asSeen(recruitmentSettings(), (now) => now.settings),
    send: (_, { still }) =>
      answeredRecord(queries, recruitmentSettings(), async () => ({
        limits,
        settings: (await recruitmentApi.saveSettings(edited(), still)).settings,
      })),
    done: 'Settings saved.',
    failed: errTextWithFields,
  });
  const toggleType = (type: DocumentType) =>
    form.set({
      allowedTypes: allowedTypes.includes(type)
        ? allowedTypes.filter((one) => one !== type)
        : [...allowedTypes, type],
    });
  const size = form.field('megabytes');
  return (
    <SendForm of={save} tone="success" label="Save settings" ready={allowedTypes.length > 0} spins>
      <Card>
        <Section title="Candidate contact">
          <TextInput
            label="Recruitment contact email"
            helperText="Candidates are told to write here with questions, and to answer a request for more information. Emails Vemora sends cannot be replied to. Until this is set, no request for information can be sent."
            autoCapitalize="none"
            keyboardType="email-address"
            {...form.field('contactEmail')}
          />
        </Section>
      </Card>
      <Card>
        <Section title="Documents">
          <TextInput
            label={`Largest file, in MB (up to ${inMegabytes(limits.hardMaxFileBytes)})`}
            {...size}
            error={form.has('megabytes') ? undefined : 'Enter a number.'}
          />
          <TextInput
            label={`Supporting documents allowed (0 to ${limits.hardMaxSupporting})`}
            {...form.field('supportingDocuments')}
          />
          <Row wrap gap={2}>
            {(['PDF', 'DOCX'] as const).map((type) => (
              <ToggleButton
                key={type}
                on={allowedTypes.includes(type)}
                words={{
                  on: `${TYPE_NAMES[type]}: accepted`,
                  off: `${TYPE_NAMES[type]}: not accepted`,
                }}
                disabled={save.busy}
                onToggle={() => toggleType(type)}
              />
            ))}
          </Row>
          <InlineAlert tone="warning" title="Files are checked, not virus-scanned.">
            Each file is checked to be a real PDF or Word document, and files with scripts, macros
            or embedded files are refused. No antivirus engine is connected to Vemora. Open
            documents with care.
          </InlineAlert>
        </Section>
      </Card>
      <Card>
        <Section title="How long applications are kept">
          <TextInput
            label="Days kept after an unsuccessful or withdrawn application (empty = keep until decided)"
            helperText="After this many days the documents are deleted and the personal details are removed; the reference, the outcome and the history stay. Vemora has to decide this period (30 to 3650 days). While it is empty nothing is removed."
            {...form.field('retentionDays')}
          />
        </Section>
      </Card>
      <Card>
        <Section title="Emails to staff">
          <ThemedText variant="bodySmall" tone="muted">
            Staff emails never carry a candidate's name or a document. They link to the protected
            page in Operations.
          </ThemedText>
          <Row wrap gap={2}>
            {NOTICES.map(({ setting, ...words }) => (
              <ToggleButton
                key={setting}
                on={form.values[setting]}
                words={words}
                disabled={save.busy}
                onToggle={() => form.set({ [setting]: !form.values[setting] })}
              />
            ))}
          </Row>
          <TextInput
            label="Remind interviewers this many hours before (0 = never)"
            {...form.field('interviewHours')}
          />
          <TextInput
            label="Remind the CEO after this many days waiting (0 = never)"
            {...form.field('decisionDays')}
          />
        </Section>
      </Card>
    </SendForm>
  );
}
