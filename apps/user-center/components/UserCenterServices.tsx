import type { ReactNode } from 'react';
import type { ServiceEntry } from '~/api/records/userCentre';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { userCentre } from '~/tykit/biz/account/userCentre';
import { type LinkRecord, link } from '~/tykit/biz/adverts/link';
import { openCustomerService } from '~/tykit/biz/pages/customerService';
import { openCentre } from '~/tykit/biz/reselling/openCentre';
import { TYImage } from '~/tykit/image/TYImage';
import type { Drawing } from '~/tykit/Picture';
import { Card, Entry, Row } from '~/tykit/page/Card';
import type { UserCenterStore } from '../store';

const PER_ROW = 4;

/** The destinations of the built-in entries. */
const builtIn: Record<string, () => Destination> = {
  shouhuo: () => ({ routeName: 'UserReceiveAddress', whereFrom: userCentre() }),
  lingquan: () => ({ routeName: 'CouponCenter' }),
  jifen: () => ({ routeName: 'PointsMall' }),
  pingjia: () => ({ routeName: 'EvaluateCenter' }),
};
/** These entries need no login. */
const isPublic = (key: string) => key === 'lingquan' || key === 'jifen';

const drawings: Record<string, Drawing> = {
  shouhuo: 'place',
  lingquan: 'coupon',
  jifen: 'coin',
  pingjia: 'speech',
  help: 'book',
};
const pictureOf = ({ img = '', key = '' }: ServiceEntry): Drawing | ReactNode =>
  img.includes('/') ? (
    <TYImage src={img} style={{ width: 28, height: 28 }} />
  ) : (
    (drawings[img] ?? drawings[key] ?? 'gift')
  );

function open({ key = '', link: target }: ServiceEntry): void {
  const destination = builtIn[key]?.();
  if (!destination) return void link(target as LinkRecord);
  const go = () => msg.emit('router: goToNext', destination);
  if (isPublic(key)) go();
  else checkNavigate(go);
}

const always: { text: string; picture: Drawing; run: () => void }[] = [
  {
    text: '我的预约',
    picture: 'alarm',
    run: () => checkNavigate(() => msg.emit('router: goToNext', { routeName: 'PreBuyList' })),
  },
  {
    text: '开具发票',
    picture: 'receipt',
    run: () => checkNavigate(() => msg.emit('router: goToNext', { routeName: 'IssueInvoiceList' })),
  },
  {
    text: '心愿单',
    picture: 'star',
    run: () => checkNavigate(() => msg.emit('router: goToNext', { routeName: 'WishList' })),
  },
  {
    text: '帮助中心',
    picture: 'book',
    run: () => checkNavigate(() => msg.emit('router: goToNext', { routeName: 'HelpCenter' })),
  },
  { text: '分销中心', picture: 'megaphone', run: openCentre },
  { text: '联系客服', picture: 'headphones', run: () => void openCustomerService() },
];

/** The operator's menu, followed by entries that are always there. */
export const UserCenterServices = Relax<UserCenterStore>()(
  ['utilsConfig', 'pointsIsOpen', 'evaluateIsOpen', 'isLeader'],
  ({ relaxProps: { utilsConfig, pointsIsOpen, evaluateIsOpen, isLeader } }) => {
    const isOffered = ({ key, checked, text }: ServiceEntry) =>
      checked !== false &&
      (key !== 'jifen' || pointsIsOpen) &&
      (key !== 'pingjia' || evaluateIsOpen) &&
      !always.some((entry) => entry.text === text?.trim());
    return (
      <Card title="我的服务">
        <Row>
          {utilsConfig.filter(isOffered).map((entry) => (
            <Entry
              key={`${entry.key}${entry.id}`}
              text={(entry.text ?? '').trim()}
              picture={pictureOf(entry)}
              perRow={PER_ROW}
              onPress={() => open(entry)}
            />
          ))}
          {isLeader && (
            <Entry
              text="团长中心"
              picture="friends"
              perRow={PER_ROW}
              onPress={() => msg.emit('router: goToNext', { routeName: 'CommunityGroupCenter' })}
            />
          )}
          {always.map(({ text, picture, run }) => (
            <Entry key={text} text={text} picture={picture} perRow={PER_ROW} onPress={run} />
          ))}
        </Row>
      </Card>
    );
  },
);
