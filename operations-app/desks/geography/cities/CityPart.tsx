import { Badge, Row, Stack } from '@vemora/ui';
import type { CityGeoSummary, CityRow } from '../../../api/geography/geography';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { CityReadinessPanel } from '../readiness/CityReadinessPanel';
import { ActivationButtons } from './ActivationButtons';
import { activationLabel, activationTone } from './activation';
import { CityCounts } from './CityCounts';
import { CityWards } from './CityWards';
import type { useActivation } from './useActivation';

interface Props {
  city: CityRow;
  counts?: CityGeoSummary;
  activation: ReturnType<typeof useActivation>['city'];
  held: boolean;
}

/** A city in its country's card: whether it is open, its launch checks and its wards. */
export const CityPart = ({
  city: { city_id: id, name, activation_status: status },
  counts,
  activation,
  held,
}: Props) => (
  <Stack gap={3}>
    <RecordLine
      title={name}
      mark={<Badge tone={activationTone(status)}>{activationLabel(status)}</Badge>}
    >
      <CityCounts c={counts} />
    </RecordLine>
    <Row wrap gap={2} align="flex-start">
      <ActivationButtons
        status={status}
        busy={held}
        onPick={(next) => activation.open({ kind: 'city', id, name, status, next })}
      />
      <Unfold words={{ show: 'Launch checklist', hide: 'Hide launch checklist' }}>
        <CityReadinessPanel cityId={id} />
      </Unfold>
      <CityWards cityId={id} cityName={name} />
    </Row>
  </Stack>
);
