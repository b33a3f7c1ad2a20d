import { Badge, Button, Card, Grid, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { type AdLeadRule, saveAdLeadRule } from '../../api/advertising/advertising';
import { needed, pieces, recordId } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { sentTogether } from '../../desk-kit/form/sentTogether';
import { useForm } from '../../desk-kit/form/useForm';
import { useUnsentStays } from '../../desk-kit/form/useUnsentStays';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { Note } from '../../desk-kit/layout/Note';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { asSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';
import { PRICED_VERTICALS } from './adVocabulary';
import { LinesCard } from './LinesCard';
import { adLeadRules } from './queries';

const ABOUT =
  'A per-enquiry campaign can only ever charge for an event named in its rule, and Vemora refuses to put a view or a tap in a rule, so an ordinary product or listing view can never be charged as an enquiry. A rule that is off means no enquiry is charged under it.';

const NEW_RULE = {
  vertical: 'B2B',
  name: '',
  description: '',
  events: 'SUPPLIER_CONTACT,RFQ',
  enabled: false,
  reason: '',
};

const KINDS = { events: pieces, reason: needed() };

/** A rule that is replaced begins as it stands: what isn't touched stays. */
const storedOf = ({ vertical, name, description, enabled, qualifyingEvents }: AdLeadRule) => ({
  vertical,
  name: name ?? '',
  description: description ?? '',
  enabled,
  events: qualifyingEvents.join(','),
});

/** Which events count as a real enquiry, for campaigns that pay for enquiries. */
export function EnquiryRules() {
  const rules = useRead(adLeadRules);
  const code = useForm({ ruleCode: '' }, { kinds: { ruleCode: needed(recordId) } });
  const { ruleCode } = code.values;
  /** The rule that stands under this code. */
  const replacedIn = (listed: readonly AdLeadRule[] = []) =>
    listed.find((one) => one.ruleCode === ruleCode);
  const replaced = replacedIn(rules.data);
  const form = useForm(
    { ...NEW_RULE, ...(replaced && storedOf(replaced)) },
    { kinds: KINDS, once: ['reason'] },
  );
  useUnsentStays(form, ruleCode);
  const { events: _, ...rule } = form.values;
  const save = useWrite({
    form: sentTogether(form, code),
    restsOn: asSeen(adLeadRules, replacedIn),
    send: (_, { still }) =>
      saveAdLeadRule(
        {
          ruleCode,
          ...rule,
          qualifyingEvents: form.toSend('events', []),
        },
        still,
      ),
    done: 'The enquiry rule is saved.',
    refresh: ['ads-lead-rules'],
  });
  return (
    <Stack>
      <LinesCard lines={[{ remark: ABOUT }]} />
      <Card>
        <Stack gap={3}>
          <SendForm of={save} label="Save this rule" ready={rules.data !== undefined}>
            <Grid minColumnWidth={240} maxColumns={3} style={styles.fields}>
              <TextInput
                label="Rule code"
                autoCapitalize="characters"
                autoCorrect={false}
                {...code.field('ruleCode')}
              />
              <Select
                label="Part of Vemora"
                options={PRICED_VERTICALS}
                {...form.choice('vertical')}
              />
              <TextInput label="Name" {...form.field('name')} />
            </Grid>
            <TextInput
              label="What counts as a real enquiry"
              multiline
              {...form.field('description')}
            />
            <TextInput
              label="Events that may qualify (comma separated)"
              autoCapitalize="characters"
              autoCorrect={false}
              {...form.field('events')}
            />
            <Button
              variant="secondary"
              size="sm"
              style={styles.inForce}
              onPress={() => form.set({ enabled: !rule.enabled })}
            >
              {rule.enabled ? 'Will be in force' : 'Will be off'}
            </Button>
            <Note>
              {replaced &&
                `This replaces "${replaced.name || ruleCode}" (${replaced.enabled ? 'in force' : 'off'}), which qualifies on ${replaced.qualifyingEvents.join(', ') || 'nothing'}.`}
            </Note>
            <TextInput label="Reason" {...form.field('reason')} />
          </SendForm>
        </Stack>
      </Card>
      <DeskRead of={rules} compact errorTitle="Could not load the enquiry rules.">
        {(listed) => (
          <RecordList of={listed} rowKey="ruleCode" empty={{ title: 'No enquiry rules yet.' }}>
            {(one) => (
              <ListEntry>
                <RecordLine
                  title={one.name}
                  mark={
                    <>
                      <Badge tone={one.enabled ? 'healthy' : 'neutral'}>
                        {one.enabled ? 'In force' : 'Off'}
                      </Badge>
                      <Badge>{one.vertical}</Badge>
                    </>
                  }
                  lines={[`Rule code: ${one.ruleCode}`]}
                >
                  {one.description && (
                    <ThemedText variant="bodySmall">{one.description}</ThemedText>
                  )}
                  <Note>{`Qualifies on: ${one.qualifyingEvents.join(', ')}`}</Note>
                  <Note>{one.note}</Note>
                </RecordLine>
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}

const styles = StyleSheet.create({
  fields: { alignItems: 'flex-end' },
  inForce: { alignSelf: 'flex-start' },
});
