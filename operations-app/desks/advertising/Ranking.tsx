import { Badge, Card, Grid, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { type AdAuctionConfig, saveAdAuctionConfig } from '../../api/advertising/advertising';
import { amount, amountText, fraction, needed } from '../../desk-kit/form/kinds';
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
import { AD_VERTICALS, partLabel } from './adVocabulary';
import { modelWords } from './adWords';
import { adAuctionConfigs } from './queries';

const METHODS = [
  { value: 'SECOND_PRICE', label: 'Second price' },
  { value: 'FIRST_PRICE', label: 'First price' },
];

const NEW_MODEL = {
  method: 'SECOND_PRICE',
  bidWeight: '1',
  relevanceWeight: '1',
  qualityWeight: '1',
  minRelevance: '0.5',
  reason: '',
};

/** Sent as it was typed. */
const weight = needed({ ...amountText, says: amount.says });

const KINDS = {
  bidWeight: weight,
  relevanceWeight: weight,
  qualityWeight: weight,
  minRelevance: needed(fraction),
  reason: needed(),
};

/** A model that is replaced begins as it stands: what isn't touched stays. */
const storedOf = (of: AdAuctionConfig) => ({
  method: of.method,
  bidWeight: String(of.bidWeight ?? ''),
  relevanceWeight: String(of.relevanceWeight ?? ''),
  qualityWeight: String(of.qualityWeight ?? ''),
  minRelevance: String(of.minRelevance ?? ''),
});

/** By which model adverts compete for a place. */
export function Ranking() {
  const versions = useRead(adAuctionConfigs);
  /** Empty for the platform's default. */
  const part = useForm({ vertical: '' });
  const { vertical } = part.values;
  /** The model that the new one replaces. */
  const replacedIn = (listed: readonly AdAuctionConfig[] = []) =>
    listed.find((one) => one.inForce && (one.vertical ?? '') === vertical);
  const replaced = replacedIn(versions.data);
  const model = useForm(
    { ...NEW_MODEL, ...(replaced && storedOf(replaced)) },
    { kinds: KINDS, once: ['reason'] },
  );
  useUnsentStays(model, vertical);
  const save = useWrite({
    form: sentTogether(model, part),
    of: { id: vertical, name: partLabel(vertical) },
    restsOn: asSeen(adAuctionConfigs, replacedIn),
    send: (_, { still }) =>
      saveAdAuctionConfig({ vertical: vertical || null, ...model.values }, still),
    done: 'The ranking model is saved.',
    refresh: ['ads-auction'],
  });
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={1}>
          <ThemedText variant="subheading">
            Ad Rank = (bid ^ bid weight) x (relevance ^ relevance weight) x (quality ^ quality
            weight)
          </ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            An advertisement below the relevance floor is never shown, whatever it bids, and the
            charge never exceeds the advertiser's own maximum bid. A change opens a new version; the
            old one is kept.
          </ThemedText>
        </Stack>
      </Card>
      <Card>
        <Stack gap={3}>
          <SendForm of={save} label="Save this ranking model" ready={versions.data !== undefined}>
            <Grid minColumnWidth={280} maxColumns={2} style={styles.fields}>
              <Select
                label="Part of Vemora (blank = the platform default)"
                options={AD_VERTICALS}
                {...part.choice('vertical')}
              />
              <Select label="Auction method" options={METHODS} {...model.choice('method')} />
            </Grid>
            <Grid minColumnWidth={150} style={styles.fields}>
              <TextInput label="Bid weight" {...model.field('bidWeight')} />
              <TextInput label="Relevance weight" {...model.field('relevanceWeight')} />
              <TextInput label="Quality weight" {...model.field('qualityWeight')} />
              <TextInput label="Relevance floor (0 to 1)" {...model.field('minRelevance')} />
            </Grid>
            <Note>{replaced && `Now: ${modelWords(replaced)}`}</Note>
            <TextInput label="Reason" {...model.field('reason')} />
          </SendForm>
        </Stack>
      </Card>
      <DeskRead of={versions} compact errorTitle="Could not load the ranking models.">
        {(listed) => (
          <RecordList of={listed} rowKey="configId" empty={{ title: 'No ranking model yet.' }}>
            {(one) => (
              <ListEntry>
                <RecordLine
                  title={`${one.vertical ?? 'Platform default'} - v${one.version}`}
                  mark={
                    <Badge tone={one.inForce ? 'healthy' : 'neutral'}>
                      {one.inForce ? 'In force' : 'Past version'}
                    </Badge>
                  }
                >
                  <ThemedText variant="bodySmall">{modelWords(one)}</ThemedText>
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
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
