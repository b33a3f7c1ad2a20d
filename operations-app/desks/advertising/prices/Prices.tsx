import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Card, Row, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AdPrice, setAdPriceEnabled } from '../../../api/advertising/advertising';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { AD_VERTICALS } from '../adVocabulary';
import { priceScopeWords, priceWords } from '../adWords';
import { LinesCard } from '../LinesCard';
import { adPrices } from '../queries';
import { RecordList } from '../RecordList';
import { useRecordWrite } from '../useRecordWrite';
import { PriceForm } from './PriceForm';
import { usePriceForm } from './usePriceForm';

const ABOUT =
  'A price change never edits a row: it closes the price in force and opens the next version, so every past charge keeps resolving the price it was made under. Each part of Vemora resolves its own price, so changing wholesale never changes retail, and changing a used-item boost never changes Motors or Property.';

/** The price ranges in which advertisers bid, in versions. */
export function Prices() {
  const [vertical, setVertical] = useState('');
  const [withPast, setWithPast] = useState(false);
  const price = usePriceForm();
  const prices = useQuery(adPrices(vertical, withPast));
  const change = useRecordWrite({
    send: ({ id, enabled }: { id: string; enabled: boolean }) =>
      setAdPriceEnabled(id, { enabled, reason: price.values.reason || 'changed in Operations' }),
    refresh: ['ads-prices'],
  });
  return (
    <Stack>
      <LinesCard lines={[{ remark: ABOUT }]} />
      <PriceForm of={price} />
      <Card padding="sm">
        <Row wrap gap={2}>
          <View style={styles.filter}>
            <Select
              label="Show"
              options={AD_VERTICALS}
              value={vertical}
              onValueChange={setVertical}
            />
          </View>
          <Button variant="secondary" style={styles.past} onPress={() => setWithPast(!withPast)}>
            {withPast ? 'Current prices only' : 'Include past versions'}
          </Button>
        </Row>
      </Card>
      <RecordList
        of={prices}
        errorTitle="Could not load the prices."
        none="No prices here."
        idOf={({ policyId }) => policyId}
        write={change}
      >
        {(version: AdPrice) => (
          <RecordLine
            title={`${version.verticalLabel} - ${version.billingModelLabel}`}
            mark={<PriceBadges of={version} />}
            actions={
              !version.effectiveTo && (
                <Button
                  size="sm"
                  variant="secondary"
                  disabled={change.busy}
                  onPress={() => change.run({ id: version.policyId, enabled: !version.enabled })}
                >
                  {version.enabled ? 'Take out of use' : 'Put back in use'}
                </Button>
              )
            }
          >
            <ThemedText variant="bodySmall">{priceWords(version)}</ThemedText>
            <Note>{priceScopeWords(version)}</Note>
          </RecordLine>
        )}
      </RecordList>
    </Stack>
  );
}

const PriceBadges = ({ of: { version, enabled, effectiveTo } }: { of: AdPrice }) => (
  <>
    <Badge>{`v${version}`}</Badge>
    <Badge tone={enabled ? 'healthy' : 'neutral'}>{enabled ? 'In use' : 'Off'}</Badge>
    {effectiveTo && <Badge>Superseded</Badge>}
  </>
);

const styles = StyleSheet.create({
  filter: { flexGrow: 1, flexBasis: 220, maxWidth: 360 },
  past: { alignSelf: 'flex-end' },
});
