import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Card, Row, Select, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { type AdPrice, setAdPriceEnabled } from '../../../api/advertising/advertising';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { useShown } from '../../policy/shared/useShown';
import { AD_VERTICALS } from '../adVocabulary';
import { priceScopeWords, priceWords } from '../adWords';
import { LinesCard } from '../LinesCard';
import { adPrices } from '../queries';
import { PriceForm } from './PriceForm';
import { usePriceForm } from './usePriceForm';

const ABOUT =
  'A price change never edits a row: it closes the price in force and opens the next version, so every past charge keeps resolving the price it was made under. Each part of Vemora resolves its own price, so changing wholesale never changes retail, and changing a used-item boost never changes Motors or Property.';

const priceName = ({ verticalLabel, billingModelLabel }: AdPrice) =>
  `${verticalLabel} - ${billingModelLabel}`;

/** The price ranges in which advertisers bid, in versions. */
export function Prices() {
  const { params, change: move } = usePlace('Policy');
  const shown = useShown(AD_VERTICALS, '');
  const vertical = shown.value;
  const withPast = params.past === 'yes';
  const price = usePriceForm();
  const shownPrices = adPrices(vertical, withPast);
  const prices = useRead(shownPrices);
  // What the form rests on: there, a change of the worker's own below is none of a colleague's.
  const formPrices = adPrices(price.values.vertical, false);
  const { data: ofForm = [] } = useQuery(formPrices);
  const sameIn = (listed: readonly AdPrice[], { policyId }: AdPrice) =>
    listed.find((one) => one.policyId === policyId);
  const change = useWrite({
    // It takes the reason from the form above, whose price it doesn't send.
    form: undefined,
    of: (version) => ({ id: version.policyId, name: priceName(version) }),
    restsOn: (version) => asSeen(sameIn(ofForm, version) ? formPrices : shownPrices, sameIn),
    send: ({ policyId, enabled }: AdPrice) =>
      setAdPriceEnabled(policyId, {
        enabled: !enabled,
        reason: price.values.reason || 'changed in Operations',
      }),
    done: (_, { enabled }) => (enabled ? 'The price is out of use.' : 'The price is in use.'),
    refresh: ['ads-prices'],
  });
  return (
    <Stack>
      <LinesCard lines={[{ remark: ABOUT }]} />
      <PriceForm of={price} />
      <Card padding="sm">
        <Row wrap gap={2}>
          <View style={styles.filter}>
            <Select label="Show" options={AD_VERTICALS} {...shown} />
          </View>
          <Button
            variant="secondary"
            style={styles.past}
            onPress={() => move({ past: withPast ? undefined : 'yes' })}
          >
            {withPast ? 'Current prices only' : 'Include past versions'}
          </Button>
        </Row>
      </Card>
      <DeskRead of={prices} compact errorTitle="Could not load the prices.">
        {(listed) => (
          <RecordList of={listed} rowKey="policyId" empty={{ title: 'No prices here.' }}>
            {(version) => (
              <ListEntry>
                <RecordLine
                  title={priceName(version)}
                  mark={<PriceBadges of={version} />}
                  actions={
                    !version.effectiveTo && (
                      <Button
                        size="sm"
                        variant="secondary"
                        disabled={change.busy}
                        onPress={() => change.run(version)}
                      >
                        {version.enabled ? 'Take out of use' : 'Put back in use'}
                      </Button>
                    )
                  }
                >
                  <ThemedText variant="bodySmall">{priceWords(version)}</ThemedText>
                  <Note>{priceScopeWords(version)}</Note>
                </RecordLine>
                <Outcome of={change} about={version.policyId} />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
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
