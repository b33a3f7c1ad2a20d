import { Badge, Row, Stack, ThemedText } from '@vemora/ui';
import type { TradingReadiness } from '../../../api/wholesale/wholesaleTraders';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { tradingReadiness } from '../queries';

const markOf = ({ ok, required }: TradingReadiness['checks'][number]): string => {
  if (ok) return 'Done';
  return required ? 'Needed' : 'Recommended';
};

/** What a wholesaler has and lacks to trade. */
export const TradingChecks = ({ merchantId }: { merchantId: string }) => (
  <DeskRead of={useRead(tradingReadiness(merchantId))} compact>
    {({ state, checks }) => (
      <Stack gap={1}>
        <Row>
          <Badge tone={state === 'READY_TO_TRADE' ? 'success' : 'warning'}>
            {lowerCode(state)}
          </Badge>
        </Row>
        {checks.map((check) => (
          <ThemedText key={check.key} variant="bodySmall" tone="muted">
            {`${markOf(check)} · ${check.label}`}
          </ThemedText>
        ))}
      </Stack>
    )}
  </DeskRead>
);
