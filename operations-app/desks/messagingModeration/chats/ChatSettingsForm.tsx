import { Button, Card, formatDateTime, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  type ChatSettingsAnswer,
  saveChatSettings,
} from '../../../api/messagingModeration/chatModeration';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { refusedOr } from '../../../desk-kit/outcome/failureWords';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { chatSettings } from '../queries';
import {
  CHAT_NOTICE_LABELS,
  CHAT_PHOTO_KINDS,
  flatSettings,
  isChanged,
  noticeError,
  settingsOf,
} from './chatSettingsRules';
import { Switch } from './Switch';

export function ChatSettingsForm({
  settings,
  defaults,
  maxNoticeLength,
  updatedAt,
}: ChatSettingsAnswer) {
  const form = useForm(
    { ...flatSettings(settings), reason: '' },
    { kinds: { reason: atLeast(5) }, once: ['reason'] },
  );
  const save = useWrite({
    form,
    restsOn: asSeen(chatSettings, (now) => now.settings),
    send: (_, { still }) =>
      saveChatSettings(
        { ...settingsOf(settings, form.values), reason: form.toSend('reason') },
        still,
      ),
    done: 'Saved. The change is in the action log.',
    failed: refusedOr('The settings were not saved.'),
    refresh: ['chat-settings'],
  });
  const ready =
    isChanged(settings, form.values) &&
    CHAT_NOTICE_LABELS.every(({ key }) => !noticeError(form.values[key], maxNoticeLength));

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
              onChange={(value) => form.set({ [key]: value })}
            />
          ))}
          <Switch
            label="Merchant chats: photos only after a paid order"
            hint="On: nobody can send a photo in a merchant chat until the customer has paid for an order from that merchant."
            value={form.values.merchantPhotosNeedPaidOrder}
            onChange={(value) => form.set({ merchantPhotosNeedPaidOrder: value })}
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
                {...form.field(key)}
                error={noticeError(form.values[key], maxNoticeLength)}
              />
              {form.values[key] !== defaults.notices[key] && (
                <Button
                  variant="secondary"
                  size="sm"
                  icon="undo"
                  onPress={() => form.set({ [key]: defaults.notices[key] })}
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
          <SendForm
            of={save}
            label="Save chat settings"
            ready={ready}
            tone="success"
            spins
            beside={
              <ThemedText variant="bodySmall" tone="muted" style={{ flexShrink: 1, minWidth: 0 }}>
                {updatedAt
                  ? `Last changed ${formatDateTime(updatedAt)}`
                  : 'Never changed: the standard settings are in use.'}
              </ThemedText>
            }
          >
            <TextInput
              label="Why you are changing this (recorded)"
              maxLength={300}
              {...form.field('reason')}
            />
          </SendForm>
        </Section>
      </Card>
    </>
  );
}
