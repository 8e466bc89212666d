import type { DistributionSettingSimVO } from '~/api/records/distribution';

interface Recruiting {
  picture?: string;
  label: string;
  routeName: 'StoreBags' | 'InvitHome';
}

/** How a customer can become a distributor; undefined if he is one or the mall offers no way. */
export function recruitingOf(setting: DistributionSettingSimVO, isDistributor: boolean): Recruiting | undefined {
  const { openFlag, applyFlag, applyType, inviteOpenFlag } = setting;
  if (isDistributor || openFlag !== 1) return undefined;
  if (applyFlag === 1 && applyType === 0)
    return { picture: setting.buyRecruitEnterImg, label: '购买开店礼包', routeName: 'StoreBags' };
  if (applyFlag === 1 && applyType === 1)
    return { picture: setting.inviteRecruitEnterImg, label: '邀请好友', routeName: 'InvitHome' };
  if (applyFlag === 0 && inviteOpenFlag === 1)
    return { picture: setting.inviteEnterImg, label: '邀请好友', routeName: 'InvitHome' };
  return undefined;
}
