import { Button, Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { changeAssetSettings, type MarketSettings } from '../../../api/assets/assetDesk';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { codeWords, onOff } from '../assetWords';
import { assetSettings } from '../queries';
import { ASSET_WRITE, type QueueProps } from '../queue/useAssetDesk';
import { CommissionPanel } from './CommissionPanel';

const RAILS = ['MTN', 'AIRTEL', 'CARD'].map((rail) => ({ rail }));

type Switch = 'c2c_enabled' | 'b2c_enabled' | 'review_before_publish' | 'payments_enabled';

const SWITCHES: readonly { of: Switch; label: string; what: string; besides?: object }[] = [
  { of: 'c2c_enabled', label: 'Toggle private sellers', what: 'Private sellers are' },
  { of: 'b2c_enabled', label: 'Toggle businesses', what: 'Businesses are' },
  { of: 'review_before_publish', label: 'Toggle review', what: 'Review before publishing is' },
  {
    of: 'payments_enabled',
    label: 'Toggle payments (MTN, Airtel, card)',
    what: 'Payments are',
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
export function Settings({ desk: { vertical } }: QueueProps) {
  const read = useRead(assetSettings(vertical));
  const isOwn = (row: { vertical: string }) => row.vertical === vertical;
  const change = useWrite({
    ...ASSET_WRITE,
    restsOn: asSeen(assetSettings(vertical), (now) => now.settings?.find(isOwn)),
    send: ({ of, besides, on }: (typeof SWITCHES)[number] & { on: boolean }, { still }) =>
      changeAssetSettings(vertical, { [of]: on, ...besides }, still),
    done: (_, { what, on }) => `${what} ${onOff(on)} now.`,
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
                        key={one.of}
                        variant="secondary"
                        size="sm"
                        // It turns over what is shown, so that must be how it stands.
                        disabled={change.busy || !isSettled(read)}
                        onPress={() => change.run({ ...one, on: !market[one.of] })}
                      >
                        {one.label}
                      </Button>
                    ))}
                    <Outcome of={change} tone="success" />
                  </Row>
                </Stack>
              </Card>
            ))}
          </Section>
          <CommissionPanel
            vertical={vertical}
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
