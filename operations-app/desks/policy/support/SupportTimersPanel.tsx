import {
  Button,
  Card,
  Grid,
  InlineAlert,
  Section,
  Select,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { endSlaPolicy, type SlaPolicies, setSlaPolicy } from '../../../api/policy/supportRules';
import type { StillSo } from '../../../api/request';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { atLeast, whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { useUnsentStays } from '../../../desk-kit/form/useUnsentStays';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { supportTimers } from '../queries';
import { recordedWrite } from '../recordedWrite';
import { ANY_PRIORITY, type AnyPriority } from './casePriorities';

const ABOUT =
  'A timer shows a due time and an "overdue" mark on support cases and in My work. It changes nothing by itself and is never shown to customers.';

const REFRESH = ['support-sla', 'my-work'] as const;

type Timer = SlaPolicies['active'][number];

const timerWords = ({ category, priority, ...minutes }: Timer) =>
  joined(
    category || 'Any category',
    priority || 'any priority',
    `first response ${minutes.first_response_minutes ?? '—'} min`,
    `resolution ${minutes.resolution_minutes ?? '—'} min`,
  );

const ANY_CASE = { category: '', priority: '' as AnyPriority };
const KINDS = { first: whole, resolution: whole, reason: atLeast(5) };

/** When support cases are due. */
export function SupportTimersPanel() {
  const timers = useRead(supportTimers);
  const cases = useForm(ANY_CASE);
  const { priority } = cases.values;
  /** The timer that the new one replaces. */
  const replacedIn = ({ active }: SlaPolicies) =>
    active.find(
      (timer) =>
        (timer.category ?? '') === (cases.read('category') ?? '') &&
        (timer.priority ?? '') === priority,
    );
  const replaced = timers.data && replacedIn(timers.data);
  const form = useForm(
    {
      // Or a new time for one of them would end the other.
      first: String(replaced?.first_response_minutes ?? ''),
      resolution: String(replaced?.resolution_minutes ?? ''),
      reason: '',
    },
    { kinds: KINDS, once: ['reason'] },
  );
  useUnsentStays(form, `${cases.read('category') ?? ''} ${priority}`);
  const { first, resolution, reason } = form.values;
  const save = useWrite({
    ...recordedWrite,
    form: sentTogether(form, cases),
    restsOn: asSeen(supportTimers, replacedIn),
    send: (_, { still }) =>
      setSlaPolicy(
        {
          category: cases.toSend('category', null),
          priority: priority || null,
          first_response_minutes: first.trim() || null,
          resolution_minutes: resolution.trim() || null,
          reason,
        },
        still,
      ),
    refresh: REFRESH,
  });
  const end = useWrite({
    ...recordedWrite,
    form: asAtPress(form.part(['reason'], 'End')),
    of: (timer) => ({ id: timer.support_sla_policy_id, name: timerWords(timer) }),
    restsOn: asSeen(supportTimers, ({ active }, ended: Timer) =>
      active.find(({ support_sla_policy_id: id }) => id === ended.support_sla_policy_id),
    ),
    send: ({ support_sla_policy_id: id }: Timer, { still }: Sending<StillSo>) =>
      endSlaPolicy(id, reason, still),
    refresh: REFRESH,
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title="Support timers">
        <InlineAlert>{ABOUT}</InlineAlert>
        <DeskRead of={timers} compact errorTitle="Couldn't load timers" skeletonRows={5}>
          {({ active, when_not_set }) =>
            active.length === 0 ? (
              <InlineAlert tone="alert">{when_not_set}</InlineAlert>
            ) : (
              <RecordList of={active} rowKey="support_sla_policy_id">
                {(timer) => (
                  <ListEntry>
                    <ActionsBeside
                      actions={
                        <Button
                          size="sm"
                          variant="secondary"
                          disabled={end.busy || !form.has('reason')}
                          onPress={() => end.run(timer)}
                        >
                          End this timer (uses the reason below)
                        </Button>
                      }
                    >
                      <ThemedText>{timerWords(timer)}</ThemedText>
                    </ActionsBeside>
                  </ListEntry>
                )}
              </RecordList>
            )
          }
        </DeskRead>
        <SendForm
          of={{ form: save.form, busy: save.busy }}
          label="Save timer"
          onSend={save.run}
          beside={<Outcome of={[save, end]} untilTyped />}
          // The reason alone may be meant for ending one.
          ready={
            timers.data !== undefined &&
            (form.has('first') || form.has('resolution')) &&
            form.part(['first', 'resolution']).changed
          }
        >
          <Grid minColumnWidth={190} maxColumns={4} gap={2} style={{ alignItems: 'flex-end' }}>
            <TextInput label="Category (blank = any)" {...cases.field('category')} />
            <Select label="Priority" options={ANY_PRIORITY} {...cases.choice('priority')} />
            <TextInput label="First response (minutes)" {...form.field('first')} />
            <TextInput label="Resolution (minutes)" {...form.field('resolution')} />
          </Grid>
          <TextInput label="Reason" {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}
