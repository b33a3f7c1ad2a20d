/*
 * Shows one partner editor at a time behind a row of tabs, under a single application context. The
 * key from usePageChoice marks the active tab and picks the element out of EDITORS. Both services
 * are made when the module loads, so changing tabs or rendering again keeps the same ones.
 */
import { Tabs } from '../../src/components/Tabs';
import { Stack } from '../../src/layout/Arrange';
import { FacilityProfileEditor } from '../../src/partnerProfile/FacilityProfileEditor';
import { MerchantBusinessProfile } from '../../src/partnerProfile/MerchantBusinessProfile';
import { RiderProfileEditor } from '../../src/partnerProfile/RiderProfileEditor';
import { ManageUsers } from '../../src/team/ManageUsers';
import { profileService } from '../../src/testing/profileService';
import { TEAM_ROLES, teamService } from '../../src/testing/teamService';
import { AsApplication } from '../AsApplication';
import { usePageChoice } from '../pageChoice';
import { nothing } from '../samples';

const service = profileService();
const team = teamService();

const inKampala = async () => ({ latitude: 0.3475964, longitude: 32.5825197 });

/**
 * The keys serve as tab keys and as labels, so a new entry brings its own tab. These elements are
 * made once, but an editor mounts when its tab is chosen.
 */
const EDITORS = {
  Merchant: <MerchantBusinessProfile onOpenPayouts={nothing} />,
  Restaurant: <MerchantBusinessProfile restaurant onOpenPayouts={nothing} />,
  Rider: <RiderProfileEditor />,
  Facilities: <FacilityProfileEditor />,
  Team: <ManageUsers api={team} roles={TEAM_ROLES} defaultRole="CASHIER" currentUserId="grace" />,
};

/** What partners change of their own, after they were approved. Every code is 123456. */
export function PartnerProfiles() {
  // The choice is a plain string, hence the cast at the lookup; a key that EDITORS lacks falls
  // back to the Merchant editor, though no tab is then marked.
  const [editor, choose] = usePageChoice('editor', 'Merchant');
  return (
    <AsApplication app="MERCHANT" request={service.request} currentLocation={inKampala}>
      <Stack style={{ maxWidth: 640 }}>
        <Tabs
          accessibilityLabel="Editors"
          tabs={Object.keys(EDITORS).map((key) => ({ key, label: key }))}
          active={editor}
          onChange={choose}
        />
        {EDITORS[editor as keyof typeof EDITORS] ?? EDITORS.Merchant}
      </Stack>
    </AsApplication>
  );
}
