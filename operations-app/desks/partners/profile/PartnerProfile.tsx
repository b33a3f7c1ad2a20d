import { BackButton } from '../../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { isProfileOf, type OpenPartner } from '../openPartner';
import { partnerProfile } from '../queries';
import { ProfileCard } from './ProfileCard';

interface Props {
  open: OpenPartner;
  /** As the address has it. */
  tab?: string;
  onTab: (tab: string) => void;
  onClose: () => void;
  screens: Readonly<Record<string, boolean>>;
}

/** One partner with all that can be told of them and done for them. */
export function PartnerProfile({ open, tab, onTab, onClose, screens }: Props) {
  const read = useRead(partnerProfile(open));
  const answersThis = !read.data || isProfileOf(open, read.data);
  usePageTitle({ record: answersThis ? read.data?.name : undefined });
  return (
    <>
      <BackButton onPress={onClose}>Back to list</BackButton>
      <DeskRead
        of={answersThis ? read : { ...read, data: undefined, isError: true }}
        compact
        errorTitle="Could not open this partner (it may be outside your cities)."
        skeleton="detail"
      >
        {(profile) => <ProfileCard {...{ open, profile, tab, onTab, screens }} />}
      </DeskRead>
    </>
  );
}
