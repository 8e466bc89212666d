import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { DistributionSettingSimVO, DistributionSettingVO } from '~/api/records/distribution';
import { tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { hasDistributorCentre, storedLogin } from '~/tykit/biz/account/loggedIn';
import { readDistribution } from '~/tykit/biz/account/roles';
import { CodePoster } from '~/tykit/biz/share/CodePoster';
import { InvitedRow } from '~/tykit/biz/share/FriendRow';
import { PosterSheet } from '~/tykit/biz/share/PosterSheet';
import { Submit } from '~/tykit/buttons/Submit';
import { formatRichText } from '~/tykit/html/richText';
import { TYImage } from '~/tykit/image/TYImage';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { useVisit } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { bannerOf, mayInvite, posterOf } from './offer';

/** Invites friends by a poster with the customer's own code, and lists the friends who have registered. */
export default function InvitHome() {
  const [setting, setSetting] = useState<DistributionSettingVO>({});
  const [flags, setFlags] = useState<DistributionSettingSimVO>();
  const [totalNum, setTotalNum] = useState(0);
  const [isRuleOpen, setRuleOpen] = useState(false);
  /** The code on the open poster. */
  const [code, setCode] = useState<string>();
  const isReseller = hasDistributorCentre();
  const load = async () => {
    const [pictures, switches] = await Promise.all([
      ask('GET /customer/get-distribution-setting'),
      ask('GET /distribute/setting-invitor'),
      // In some malls an invited friend makes the customer a distributor, so his status is read again.
      hasDistributorCentre() || readDistribution(),
    ]);
    if (succeeded(pictures)) setSetting(mayInvite(pictures.context, hasDistributorCentre()) ? pictures.context : {});
    if (succeeded(switches)) setFlags(switches.context.distributionSettingSimVO);
  };
  useVisit(load);

  const banner = flags ? bannerOf(flags, setting, isReseller) : {};
  const renderHeader = () => (
    <View style={styles.head}>
      <View style={styles.banner}>
        {banner.picture ? (
          <TYImage src={banner.picture} resizeMode="cover" style={styles.picture} />
        ) : (
          <Picture of="megaphone" size={88} />
        )}
        <Tap label="详细说明" reach={10} onPress={() => setRuleOpen(true)} style={styles.rules}>
          <Text style={styles.rulesText}>详细说明</Text>
        </Tap>
      </View>
      <Submit isLinear text="立即邀请" onClick={async () => setCode(await invitation())} boxStyle={styles.button} />
      {totalNum > 0 && (
        <Text>
          您已成功邀请 <Text style={{ color: theme.getThemeColor() }}>{totalNum}</Text> 位好友
        </Text>
      )}
    </View>
  );
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="邀请好友" />
      <TyListView
        url="/customer/page-invite-customer"
        dataPropsName="context.content"
        keyProps="recordId"
        isOrder
        mainInit={() => void load()}
        onDataReached={({ context }) => setTotalNum(context?.totalElements ?? 0)}
        renderHeader={renderHeader}
        renderLoading={() => <Loading />}
        renderEmpty={() => <TYEmpty emptyImg="person" desc="您还没有邀请好友哦" marginTop={400} />}
        renderRow={(row) => <InvitedRow row={row} amountName="累计消费金额：" />}
      />
      <RuleExplanationModal
        visible={isRuleOpen}
        title="详细说明"
        rule={formatRichText(banner.rule)}
        emptyText="暂无说明"
        onClose={() => setRuleOpen(false)}
      />
      {code !== undefined && (
        <PosterSheet saveTitle="保存到相册" shareRecord={async () => ({})} onClose={() => setCode(undefined)}>
          <CodePoster background={posterOf(setting, isReseller)} code={code} />
        </PosterSheet>
      )}
    </View>
  );
}

/** The customer's own code; undefined if he can't invite friends. */
async function invitation(): Promise<string | undefined> {
  const inviteeId = (await storedLogin())?.customerId;
  if (!inviteeId) return undefined;
  const answer = await ask('POST /distribution/miniProgram-code/distributionMiniProgramQrCode', {
    body: { tag: 'register', inviteeId },
  });
  if (!succeeded(answer)) {
    if (!answer.isTold) tip('功能不可用');
    return undefined;
  }
  const distributor = await ask('GET /distribute/distributor-info');
  if (!succeeded(distributor)) {
    tipFailure(distributor);
    return undefined;
  }
  const { distributorFlag, forbiddenFlag } = distributor.context.distributionCustomerVO ?? {};
  if (distributorFlag !== 1 || forbiddenFlag !== 1) return answer.context ?? '';
  tip('分销员已被禁用');
  return undefined;
}

const styles = StyleSheet.create({
  head: { padding: look.edge, gap: look.edge, alignItems: 'center' },
  banner: {
    width: '100%',
    // The shape of the mall's pictures.
    aspectRatio: 355 / 120,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: look.radius,
    overflow: 'hidden',
    backgroundColor: theme.getCurrentBackgroundAlpha(),
  },
  picture: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  rules: {
    position: 'absolute',
    top: 10,
    right: 10,
    height: 24,
    paddingHorizontal: 10,
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: look.card,
    backgroundColor: 'rgba(0, 0, 0, 0.25)',
  },
  rulesText: { fontSize: 12, color: look.card },
  button: { width: '100%', height: 44, borderRadius: 22 },
});
