import { useState } from 'react';
import { ListGroup } from '../../components/ListGroup';
import { ListRow } from '../../components/ListRow';
import { Stack } from '../../layout/Arrange';
import { BdpInviteEarnCard, type BdpInviteEarnCardProps } from './BdpInviteEarnCard';

export interface PartnerBdpEntryProps extends Pick<BdpInviteEarnCardProps, 'apiFetch'> {
  label?: string;
}

/** A row that opens the referral partner's home below it. */
export function PartnerBdpEntry({ apiFetch, label = 'BDP' }: PartnerBdpEntryProps) {
  const [open, setOpen] = useState(false);
  return (
    <Stack>
      <ListGroup>
        <ListRow
          icon="user-plus"
          title={label}
          subtitle="Invitations, referrals and earnings"
          role="button"
          onPress={() => setOpen(!open)}
        />
      </ListGroup>
      {open && <BdpInviteEarnCard apiFetch={apiFetch} base="/invite-earn/bdp" />}
    </Stack>
  );
}
