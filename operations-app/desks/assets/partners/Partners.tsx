import { Button, ChoiceButtons, Section } from '@vemora/ui';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useRead } from '../../../desk-kit/read/useRead';
import { professionalPartners } from '../queries';
import type { QueueProps } from '../queue/useAssetDesk';
import { PartnerReview } from './PartnerReview';
import { PARTNER_STATES, progressLine, whoLine } from './partnerLines';

/** Inspectors and other professionals whom customers book. */
export function Partners({ desk: { vertical, place, note } }: QueueProps) {
  const { status, partner } = place.params;
  const state = knownChoice(PARTNER_STATES, status) ?? 'SUBMITTED';
  const list = useRead(professionalPartners(vertical, state));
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
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      {partner && (
        <PartnerReview key={partner} vertical={vertical} partnerId={partner} note={note} />
      )}
    </Section>
  );
}
