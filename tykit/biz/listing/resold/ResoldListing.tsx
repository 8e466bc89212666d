import { NavigationContext } from '@react-navigation/native';
import { type ComponentProps, type ReactNode, useContext, useEffect, useRef } from 'react';
import { Relax } from '~/core/state/store';
import { MiniPurchase, roomForCart } from '~/tykit/biz/cart/MiniPurchase';
import { FilteredListing } from '../filtered/FilteredListing';
import { ResoldMenus, ResoldSortBar } from './Sorting';
import { type ResoldListingStore, type ResoldParams, resoldQL } from './store';
import { Visitor } from './Visitor';

interface ResoldListingProps extends Pick<ComponentProps<typeof FilteredListing>, 'renderRow'> {
  /** The parameters with which the screen was opened. */
  params: ResoldParams;
  /** Shown in the place of the screen's title. */
  header: ReactNode;
}

/** The goods on which distributors earn, with their filters. */
export const ResoldListing = Relax<ResoldListingStore, ResoldListingProps>()(
  ['isCustomer', 'showGoBack', 'init', 'onEnter', 'changeCustomer', { question: resoldQL }],
  ({ params, header, renderRow, relaxProps }) => {
    const { question, isCustomer, showGoBack, init, onEnter, changeCustomer } = relaxProps;
    const navigation = useContext(NavigationContext);
    const latest = useRef(params);
    latest.current = params;
    useEffect(() => onEnter(navigation, () => init(latest.current)), [navigation, onEnter, init]);
    if (!isCustomer) return <Visitor header={header} enter={changeCustomer} />;
    return (
      <FilteredListing
        header={header}
        sorting={sorting}
        question={question}
        renderRow={renderRow}
        noMoreStyle={showGoBack && roomForCart}
      >
        {showGoBack && <MiniPurchase />}
      </FilteredListing>
    );
  },
);

const sorting = { bar: <ResoldSortBar />, menus: <ResoldMenus /> };
