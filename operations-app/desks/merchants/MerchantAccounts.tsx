import { useQuery } from '@tanstack/react-query';
import { ListGroup, ListRow, Screen, Stack, TOKENS } from '@vemora/ui';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { MENU, MERCHANT_TOOLS, openTool } from './merchantTools';
import { MotorsBusinessApprovals } from './motors/MotorsBusinessApprovals';
import { assetEntitlements } from './queries';

/** Where merchant partner staff govern the accounts of merchants. */
export function MerchantAccounts() {
  const { params } = usePlace('MerchantAccounts');
  const { focus, merchantId, merchantName } = params;
  if (focus === 'MOTORS') {
    return (
      <Screen title="Vemora Motors businesses">
        <View style={styles.content}>
          <MotorsBusinessApprovals />
        </View>
      </Screen>
    );
  }
  return <MerchantAccountMenu merchantId={merchantId} merchantName={merchantName} />;
}

interface Props {
  /** The merchant that the screen was opened for. */
  merchantId?: string;
  merchantName?: string;
}

function MerchantAccountMenu({ merchantId = '', merchantName }: Props) {
  const { params, linkTo, change } = usePlace('MerchantAccounts');
  const tool = openTool(params.tool, merchantId);
  const namesMerchant = !!(merchantId && merchantName && tool?.ofMerchant);
  // Anybody can write a link that names another merchant than the one who is decided on here.
  const known = useQuery({ ...assetEntitlements(merchantId), enabled: namesMerchant });
  usePageTitle({ tab: tool?.label });
  return (
    <Screen
      title="Merchant accounts"
      subtitle={
        namesMerchant
          ? `Selected merchant: ${known.isPending ? '…' : (known.data?.merchantName ?? merchantId)}`
          : 'Choose what you need to do.'
      }
    >
      <Stack gap={5} style={styles.content}>
        {tool ? (
          <>
            <BackButton
              // Without a word for the menu, a chosen merchant would lead straight back to a tool.
              onPress={() => change({ tool: merchantId ? MENU : undefined, status: undefined })}
            >
              All merchant account tools
            </BackButton>
            {/* What was typed for one merchant never shows at another. */}
            <Fragment key={merchantId}>
              <tool.Panel merchantId={merchantId} />
            </Fragment>
          </>
        ) : (
          <ListGroup>
            {MERCHANT_TOOLS.map(({ key, label, icon }) => (
              <ListRow
                key={key}
                title={label}
                icon={icon}
                {...linkTo({ tool: key, status: undefined })}
              />
            ))}
          </ListGroup>
        )}
      </Stack>
    </Screen>
  );
}

// Narrow enough to read, and beginning where the partners' other desks do.
const styles = StyleSheet.create({ content: { maxWidth: TOKENS.width.reading } });
