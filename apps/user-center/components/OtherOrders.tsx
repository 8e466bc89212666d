import { useState } from 'react';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { Card, Entry, Row } from '~/tykit/page/Card';
import type { UserCenterStore } from '../store';
import { MovieTicketModal } from './MovieTicketModal';

const openCakes = (type: 1 | 2) => () =>
  checkNavigate(() => msg.emit('router: goToNext', { routeName: 'DgssOrder', type }));

/** Orders at the partners of the buyer's employer: cakes and film tickets. */
export const OtherOrders = Relax<UserCenterStore>()(['movie_money', 'pn_movie_money'], ({ relaxProps }) => {
  const [isOpen, setOpen] = useState(false);
  return (
    <Card title="其它订单">
      <Row>
        <Entry text="蛋糕1.0订单" picture="cake" perRow={3} onPress={openCakes(1)} />
        <Entry text="蛋糕2.0订单" picture="cake" perRow={3} onPress={openCakes(2)} />
        <Entry text="电影票" picture="film" perRow={3} onPress={() => checkNavigate(() => setOpen(true))} />
      </Row>
      <MovieTicketModal visible={isOpen} onClose={() => setOpen(false)} {...relaxProps} />
    </Card>
  );
});
