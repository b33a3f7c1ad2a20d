import { useQueryClient } from '@tanstack/react-query';
import {
  Button,
  Card,
  formatDateTime,
  Row,
  Section,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import {
  type ChatSettingsAnswer,
  getChatSettings,
  saveChatSettings,
} from '../../../api/messagingModeration/chatModeration';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { useForm } from '../../../desk-kit/form/useForm';
import { refusedOr } from '../../../desk-kit/write/failureWords';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { replaceAnswer } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { chatSettings } from '../queries';
import {
  CHAT_NOTICE_LABELS,
  CHAT_PHOTO_KINDS,
  changedSettings,
  type FlatChatSettings,
  flatSettings,
  noticeError,
  withChanges,
} from './chatSettingsRules';
import { Switch } from './Switch';

export function ChatSettingsForm({
  settings,
  defaults,
  maxNoticeLength,
  updatedAt,
}: ChatSettingsAnswer) {
  const queries = useQueryClient();
  const form = useForm(flatSettings(settings));
  const reason = useReason(5);
  const changes = changedSettings(settings, form.values);
  const save = useWrite({
    send: async () => {
      // Others may have changed what this worker left alone.
      const latest = await getChatSettings();
      const saved = await saveChatSettings({
        ...withChanges(latest.settings, changes),
        reason: reason.trimmed,
      });
      await replaceAnswer(queries, chatSettings, { ...latest, settings: saved.settings });
    },
    done: 'Saved. The change is in the action log.',
    failed: refusedOr('The settings were not saved.'),
    refresh: ['chat-settings'],
  });
  const set = (change: Partial<FlatChatSettings>) => {
    // What is on its way would be taken for saved.
    if (save.busy) return;
    save.clear();
    form.set(change);
  };
  const ready =
    Object.keys(changes).length > 0 &&
    reason.enough &&
    CHAT_NOTICE_LABELS.every(({ key }) => !noticeError(form.values[key], maxNoticeLength));
  const send = async () => {
    if (!(await save.run())) return;
    form.reset();
    reason.clear();
  };

  return (
    <>
      <Card>
        <Section
          title="Photos in chats"
          description="Commercial chat photos are checked for prohibited contact and payment details before delivery. Reports and worker review remain available. Private Support attachments follow their existing access rules."
        >
          {CHAT_PHOTO_KINDS.map(({ key, title, hint }) => (
            <Switch
              key={key}
              label={title}
              hint={hint}
              value={form.values[key]}
              onChange={(value) => set({ [key]: value })}
            />
          ))}
          <Switch
            label="Merchant chats: photos only after a paid order"
            hint="On: nobody can send a photo in a merchant chat until the customer has paid for an order from that merchant."
            value={form.values.merchantPhotosNeedPaidOrder}
            onChange={(value) => set({ merchantPhotosNeedPaidOrder: value })}
          />
        </Section>
      </Card>
      <Card>
        <Section
          title="Notices about paying inside Vemora"
          description={`Shown in merchant chats only. Each notice is 10 to ${maxNoticeLength} characters.`}
        >
          {CHAT_NOTICE_LABELS.map(({ key, label }) => (
            <Stack key={key} gap={2}>
              <TextInput
                label={label}
                multiline
                maxLength={maxNoticeLength}
                editable={!save.busy}
                value={form.values[key]}
                onChangeText={(text) => set({ [key]: text })}
                error={noticeError(form.values[key], maxNoticeLength)}
              />
              {form.values[key] !== defaults.notices[key] && (
                <Button
                  variant="secondary"
                  size="sm"
                  icon="undo"
                  onPress={() => set({ [key]: defaults.notices[key] })}
                >
                  Use the standard wording
                </Button>
              )}
            </Stack>
          ))}
        </Section>
      </Card>
      <Card>
        <Section>
          <SendOnEnter onSend={ready && !save.busy ? send : undefined}>
            <ReasonField
              of={reason}
              label="Why you are changing this (recorded)"
              maxLength={300}
              editable={!save.busy}
            />
            <Outcome of={save} tone="success" />
            <Row wrap gap={3}>
              <Button loading={save.busy} disabled={!ready} onPress={send}>
                Save chat settings
              </Button>
              <ThemedText variant="bodySmall" tone="muted" style={{ flexShrink: 1, minWidth: 0 }}>
                {updatedAt
                  ? `Last changed ${formatDateTime(updatedAt)}`
                  : 'Never changed: the standard settings are in use.'}
              </ThemedText>
            </Row>
          </SendOnEnter>
        </Section>
      </Card>
    </>
  );
}
