import { Badge, Grid, Select, Stack } from '@vemora/ui';
import type { ReferralItem } from '../../../api/inviteEarn/inviteEarn';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { OpenButton } from '../../../desk-kit/layout/OpenButton';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useRead } from '../../../desk-kit/read/useRead';
import { referrals } from '../queries';
import { ReferralDetail } from './ReferralDetail';
import { referralLine, referralTitle } from './referralWords';

const PROGRAMMES = [
  { value: '', label: 'Both' },
  { value: 'BDP', label: 'BDP' },
  { value: 'CONSUMER', label: 'Consumer' },
];

const REVIEWS = [
  { value: '', label: 'All' },
  { value: 'UNDER_REVIEW', label: 'Under review' },
];

function State({ of: { status, reviewStatus } }: { of: ReferralItem }) {
  const underReview = reviewStatus === 'UNDER_REVIEW';
  return (
    <Badge tone={underReview || status === 'REJECTED' ? 'alert' : 'neutral'}>
      {underReview ? 'Under review' : status}
    </Badge>
  );
}

/** Who invited whom in both programmes, what it earned, and its fraud review. */
export function ReferralsTab({ canReview }: { canReview: boolean }) {
  const { params, change, linkTo } = usePlace('InviteEarn');
  const programme = knownChoice(PROGRAMMES, params.programme) ?? '';
  const review = knownChoice(REVIEWS, params.review) ?? '';
  const list = referrals(programme, review);
  const open = params.referralId;
  // Above the list, which goes while another choice is read.
  const typed = useForm({ note: '' }, { of: open, once: true });
  return (
    <Stack>
      <Grid minColumnWidth={150} maxColumns={2}>
        <Select
          label="Programme"
          options={PROGRAMMES}
          value={programme}
          onValueChange={(next) => change({ programme: next || undefined })}
        />
        <Select
          label="Review"
          options={REVIEWS}
          value={review}
          onValueChange={(next) => change({ review: next || undefined })}
        />
      </Grid>
      <DeskRead of={useRead(list)} loading="Loading…" errorTitle="Could not load the referrals.">
        {(found) => (
          <RecordList
            of={found}
            rowKey="referralId"
            nameOf={referralTitle}
            empty={{ icon: 'user-plus', title: 'No referrals match.' }}
          >
            {(referral) => {
              const { referralId } = referral;
              const isOpen = referralId === open;
              const toggle = isOpen
                ? { onPress: () => change({ referralId: undefined }) }
                : linkTo({ referralId });
              return (
                <ListEntry>
                  <RecordLine
                    title={referralTitle(referral)}
                    mark={<State of={referral} />}
                    lines={[referralLine(referral)]}
                    actions={
                      <OpenButton {...toggle}>
                        {isOpen ? 'Hide details' : 'Commission details'}
                      </OpenButton>
                    }
                  />
                  {isOpen && (
                    <ReferralDetail
                      id={referralId}
                      list={list}
                      canReview={canReview}
                      note={typed}
                    />
                  )}
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}
