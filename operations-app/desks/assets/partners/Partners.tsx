import { Button, ChoiceButtons, Section } from '@vemora/ui';
import { getCredentialLink } from '../../../api/assets/assetPartners';
import type { StillSo } from '../../../api/request';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { usePaperOpener } from '../papers/usePaperOpener';
import { professionalPartner, professionalPartners } from '../queries';
import type { QueueProps } from '../queue/useAssetDesk';
import { type DecidePartner, PartnerReview } from './PartnerReview';
import { PARTNER_STATES, progressLine, seenOfPartner, whoLine } from './partnerLines';

/** Inspectors and other professionals whom customers book. */
export function Partners({ desk: { vertical, place, note } }: QueueProps) {
  const { status, partner } = place.params;
  const state = knownChoice(PARTNER_STATES, status) ?? 'SUBMITTED';
  const list = useRead(professionalPartners(vertical, state));
  const opener = usePaperOpener((credentialId) => getCredentialLink(vertical, credentialId));
  const listed = list.data?.find(({ partner_id }) => partner_id === partner);
  const decision = useWrite<unknown, DecidePartner, StillSo>({
    of: partner ? { id: partner, name: listed?.business_name } : undefined,
    restsOn: () => (partner ? asSeen(professionalPartner(vertical, partner), seenOfPartner) : null),
    send: (decide, { still }) => decide(still),
    done: 'Recorded.',
    failed: messageOr('That did not work.'),
    refresh: ['asset-partners', 'asset-partner', 'asset-desk'],
    refreshAlways: true,
  });
  const review = partner && (
    <PartnerReview
      key={partner}
      vertical={vertical}
      partnerId={partner}
      note={note}
      decision={decision}
      opener={opener}
    />
  );
  return (
    <Section
      title="Professional applications"
      description="Use the reason note above for every decision. Verified badges appear to customers only for credentials you verify here."
    >
      <ChoiceButtons
        label="State"
        options={PARTNER_STATES}
        value={state}
        onValueChange={(next) => place.change({ status: next, partner: undefined })}
      />
      <OutcomeInSight of={opener} />
      <DeskRead of={list} compact>
        {(partners) => (
          <RecordList
            of={partners}
            rowKey="partner_id"
            empty={{ icon: 'users', title: 'Nothing in this state.' }}
          >
            {(row) => {
              const isOpen = row.partner_id === partner;
              return (
                <ListEntry>
                  <RecordLine
                    title={row.business_name}
                    lines={[whoLine(row), progressLine(row)]}
                    actions={
                      isOpen ? (
                        <Button
                          variant="secondary"
                          size="sm"
                          onPress={() => place.change({ partner: undefined })}
                        >
                          Close
                        </Button>
                      ) : (
                        <Button
                          variant="secondary"
                          size="sm"
                          accessibilityLabel={`Review ${row.business_name}`}
                          {...place.linkTo({ partner: row.partner_id })}
                        >
                          Review
                        </Button>
                      )
                    }
                  />
                  {isOpen && review}
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      {/* A decision takes the partner out of this list, and not off the screen. */}
      {!listed && review}
      {!partner && <OutcomeInSight of={decision} tone="success" />}
    </Section>
  );
}
