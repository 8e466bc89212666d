import type { DistributionSettingSimVO, DistributionSettingVO } from '~/api/records/distribution';

const BY_INVITATION = 1;

/** Whether this customer can invite friends, so that the mall's pictures and rules apply. */
export const mayInvite = (setting: DistributionSettingVO, isDistributor: boolean): boolean =>
  Boolean(
    setting.openFlag &&
      (setting.inviteOpenFlag || (!isDistributor && setting.applyFlag && setting.applyType === BY_INVITATION)),
  );

interface Banner {
  picture?: string;
  rule?: string;
}

/** The banner of the screen, which invites friends or recruits distributors. */
export function bannerOf(
  flags: DistributionSettingSimVO,
  setting: DistributionSettingVO,
  isDistributor: boolean,
): Banner {
  const { applyFlag, applyType, inviteOpenFlag } = flags;
  if (isDistributor || (!applyFlag && inviteOpenFlag)) return { picture: setting.inviteImg, rule: setting.inviteDesc };
  if (applyFlag !== 1) return {};
  const picture = applyType === BY_INVITATION ? setting.inviteRecruitImg : setting.recruitImg;
  return { picture, rule: setting.recruitDesc };
}

/** The background of the poster. */
export function posterOf(setting: DistributionSettingVO, isDistributor: boolean): string | undefined {
  const { applyFlag, applyType, inviteOpenFlag } = setting;
  if (!isDistributor && applyFlag === 1) return applyType === BY_INVITATION ? setting.recruitShareImg : undefined;
  return inviteOpenFlag === 1 ? setting.inviteShareImg : undefined;
}
