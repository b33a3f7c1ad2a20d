import { Card, ThemedText } from '@vemora/ui';
import type {
  C2cAuditEvent,
  C2cHandlingFees,
  C2cSettingsRecord,
} from '../../../api/personalSales/personalSalesSetup';
import { Lines } from '../../../desk-kit/layout/Lines';
import { joined } from '../../../desk-kit/words';
import { HandlingFees } from '../fees/HandlingFees';
import type { RuleForm } from '../fees/useRuleForm';
import { DeliveryRates } from '../rates/DeliveryRates';
import type { RouteCheck } from '../rates/useRouteCheck';
import type { RecordView } from '../records/recordViews';
import type { PersonalSalesView } from '../salesViews';
import { minuteOf } from '../salesWords';
import { Categories } from './Categories';
import { Cities } from './Cities';
import { Settings } from './Settings';

interface Props {
  view: Exclude<PersonalSalesView, RecordView | 'LOCAL_TRANSFERS'>;
  /** What the view has read; absent also after a failure. */
  answer: unknown;
  rule: RuleForm;
  routeCheck: RouteCheck;
}

/** How personal sales are set up, and what comes of them. */
export function SetupView({ view, answer, rule, routeCheck }: Props) {
  const settings = answer as C2cSettingsRecord | undefined;
  switch (view) {
    case 'SETTINGS':
      return <Settings of={settings} />;
    case 'HANDLING_FEES':
      return <HandlingFees of={answer as C2cHandlingFees | undefined} rule={rule} />;
    case 'DELIVERY_RATES':
      return <DeliveryRates routeCheck={routeCheck} />;
    case 'CATEGORIES':
      return <Categories of={settings?.categories ?? []} />;
    case 'CITIES':
      return <Cities of={settings?.cities} />;
    case 'REPORT':
      return <Report of={answer} />;
    case 'AUDIT':
      return (
        // The desk itself says that there is none.
        Array.isArray(answer) &&
        answer.length > 0 && (
          <Card>
            <Lines variant="bodySmall" of={answer.map(auditLine)} />
          </Card>
        )
      );
  }
}

const Report = ({ of: report }: { of: unknown }) =>
  !!report && (
    <Card>
      <ThemedText variant="bodySmall" selectable>
        {JSON.stringify(report, null, 2)}
      </ThemedText>
    </Card>
  );

const auditLine = (event: C2cAuditEvent): string =>
  joined(
    minuteOf(event.created_at),
    event.action,
    `${event.subject_type} ${event.subject_id}`,
    `${event.actor_type} ${event.actor_id ?? ''}`.trimEnd(),
    event.reason,
  );
