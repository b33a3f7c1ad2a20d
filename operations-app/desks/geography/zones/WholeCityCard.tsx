import { Button, Card, Section, ThemedText } from '@vemora/ui';
import type { CityZoneReport } from '../../../api/geography/geography';
import { SecondConfirmation } from '../../../desk-kit/approval/SecondConfirmation';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { RestrictionEditor } from './RestrictionEditor';
import { RestrictionLine } from './RestrictionLine';
import type { ZoneWork } from './useZoneWork';
import { WHOLE_CITY } from './zoneWords';

interface Props {
  report: CityZoneReport;
  work: ZoneWork;
  canRequest: boolean;
}

/** Restrictions of the whole city: for some at once, for others once the country has approved. */
export function WholeCityCard({ report, work, canRequest }: Props) {
  const { city_restrictions: restrictions, can_restrict_city: canRestrict } = report;
  const { open, request } = work;
  const isOpen = open?.mode === 'restrict' && !open.wardId;
  const mayAsk = canRequest && !request.pending;
  return (
    <Card>
      <Section title="Whole-city restrictions">
        <RecordList plain of={restrictions} rowKey="restriction_id" empty="None in force.">
          {(restriction) => <RestrictionLine of={restriction} work={work} canLift={canRestrict} />}
        </RecordList>
        {!canRestrict && (
          <ThemedText variant="bodySmall" tone="muted">
            {canRequest
              ? 'The Country CEO must approve a whole-city restriction. Individual wards can be restricted directly.'
              : 'You can restrict individual authorised wards. Whole-city decisions need the appropriate authority.'}
          </ThemedText>
        )}
        {(canRestrict || mayAsk) && (
          <Button
            variant="secondary"
            size="sm"
            disabled={work.held || isOpen}
            onPress={() => work.begin({ mode: 'restrict' })}
            style={{ alignSelf: 'flex-start' }}
          >
            {canRestrict ? 'Restrict whole city' : 'Ask the Country CEO to restrict the whole city'}
          </Button>
        )}
        <SecondConfirmation
          {...request}
          what="Whole-city restriction requested (pending country approval)"
          effect="Delivery becomes unavailable in the whole city for the requested period."
          confirmLabel="Approve restriction"
          secondRole="the Country CEO"
          countryOnly
        />
        <Outcome of={request} />
        {isOpen && <RestrictionEditor work={work} />}
        {!open && <Outcome of={[work.change, work.restrict]} about={WHOLE_CITY} />}
      </Section>
    </Card>
  );
}
