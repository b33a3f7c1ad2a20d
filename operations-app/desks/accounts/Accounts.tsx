import { InlineAlert, Screen, Tabs } from '@vemora/ui';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useLast } from '../../desk-kit/read/useLast';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { AddMerchantForm } from './add/AddMerchantForm';
import { AddRiderForm } from './add/AddRiderForm';
import { MerchantsPanel } from './list/MerchantsPanel';
import { RidersPanel } from './list/RidersPanel';

const TABS = [
  { key: 'merchants', label: 'Merchants', module: 'MERCHANT_PARTNERS', Content: MerchantsPanel },
  { key: 'riders', label: 'Delivery Partners', module: 'DELIVERY_PARTNERS', Content: RidersPanel },
  {
    key: 'add-merchant',
    label: 'Add merchant',
    module: 'MERCHANT_PARTNERS',
    Content: AddMerchantForm,
  },
  {
    key: 'add-rider',
    label: 'Add delivery partner',
    module: 'DELIVERY_PARTNERS',
    Content: AddRiderForm,
  },
] as const;

/** The accounts of merchants and delivery partners: who may work, and what they were paid. */
export function Accounts() {
  const { params, change } = usePlace('Accounts');
  // A profile that can't be read for a moment must not change the tab under somebody's hands.
  const profile = useLast(useWorkspaceAccess().me);
  const offered = TABS.filter(({ module }) => !profile?.scope || profile.modules?.includes(module));
  const { key, label, Content } =
    offered.find((tab) => tab.key === params.tab) ?? offered[0] ?? TABS[0];
  usePageTitle({ tab: label });
  return (
    <Screen title="Account Management">
      <InlineAlert tone="info">
        Suspension is now actually enforced (Phase 7b): a suspended merchant's products are excluded
        from catalog search and new merchant notification, and a suspended delivery partner can't be
        newly assigned a delivery. That enforcement lives in the backend's matching/state-machine
        logic, not in this screen — this screen only flips the status.
      </InlineAlert>
      <Tabs
        tabs={offered}
        active={key}
        onChange={(tab) => change({ tab, paidId: undefined })}
        accessibilityLabel="Account Management"
      />
      <Content key={key} />
    </Screen>
  );
}
