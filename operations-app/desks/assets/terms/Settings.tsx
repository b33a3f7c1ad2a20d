import { Button, Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { changeAssetSettings, type MarketSettings } from '../../../api/assets/assetDesk';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { codeWords, onOff } from '../assetWords';
import { assetSettings } from '../queries';
import type { QueueProps } from '../queue/useAssetDesk';
import { CommissionPanel } from './CommissionPanel';

const RAILS = ['MTN', 'AIRTEL', 'CARD'].map((rail) => ({ rail }));

type Switch = 'c2c_enabled' | 'b2c_enabled' | 'review_before_publish' | 'payments_enabled';

const SWITCHES: readonly { setting: Switch; label: string; besides?: object }[] = [
  { setting: 'c2c_enabled', label: 'Toggle private sellers' },
  { setting: 'b2c_enabled', label: 'Toggle businesses' },
  { setting: 'review_before_publish', label: 'Toggle review' },
  {
    setting: 'payments_enabled',
    label: 'Toggle payments (MTN, Airtel, card)',
    besides: { payment_rails: RAILS },
  },
];

const settingsLine = (market: MarketSettings, paymentsSwitch: boolean): string =>
  joined(
    `Private sellers ${onOff(market.c2c_enabled)}`,
    `businesses ${onOff(market.b2c_enabled)}`,
    `review before publish ${onOff(market.review_before_publish)}`,
    `reconfirm every ${market.availability_interval_days ?? '—'} days`,
    `payments ${onOff(market.payments_enabled)} (server switch ${onOff(paymentsSwitch)})`,
  );

const paymentsWords = (markets: readonly MarketSettings[], paymentsSwitch: boolean): string => {
  const areOn = paymentsSwitch && markets.every((market) => market.payments_enabled);
  return `Payments are ${onOff(areOn)} (MTN, Airtel, card). A platform administrator can switch a marketplace off; the server can stop all asset payments with ASSET_PAYMENTS_ENABLED=false.`;
};

/** What a marketplace allows, its commission, and the steps of its sales. */
export function Settings({ desk: { vertical, terms } }: QueueProps) {
  const read = useRead(assetSettings(vertical));
  const isOwn = (row: { vertical: string }) => row.vertical === vertical;
  const turnOver = ({ setting, label, besides }: (typeof SWITCHES)[number], is: boolean) =>
    terms.run({
      of: { id: vertical, name: label },
      restsOn: asSeen(assetSettings(vertical), (now) => now.settings?.find(isOwn)),
      send: (still) => changeAssetSettings(vertical, { [setting]: !is, ...besides }, still),
    });
  return (
    <DeskRead of={read} compact>
      {({ settings = [], paymentsSwitch, commissionPolicies = [], completionRules = [] }) => (
        <>
          <Section
            title="Settings"
            description={paymentsWords(settings.filter(isOwn), paymentsSwitch)}
          >
            {settings.filter(isOwn).map((market) => (
              <Card key={market.vertical}>
                <Stack gap={3}>
                  <ThemedText>{settingsLine(market, paymentsSwitch)}</ThemedText>
                  <Row wrap gap={2}>
                    {SWITCHES.map((one) => (
                      <Button
                        key={one.setting}
                        variant="secondary"
                        size="sm"
                        // It turns over what is shown, so that must be how it stands.
                        disabled={terms.busy || !isSettled(read)}
                        onPress={() => turnOver(one, market[one.setting])}
                      >
                        {one.label}
                      </Button>
                    ))}
                    <Outcome of={terms} about={vertical} tone="success" />
                  </Row>
                </Stack>
              </Card>
            ))}
          </Section>
          <CommissionPanel
            vertical={vertical}
            terms={terms}
            policies={commissionPolicies}
            now={read.dataUpdatedAt}
          />
          <Lines
            of={completionRules
              .filter(isOwn)
              .map(
                ({ position, code, required, active }) =>
                  `Step ${position}: ${codeWords(code)}${required ? '' : ' (optional)'}${active ? '' : ' (off)'}`,
              )}
          />
        </>
      )}
    </DeskRead>
  );
}
