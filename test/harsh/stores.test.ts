import { storesRoutes } from '~/shell/routes/stores';
import { standAll } from './standAll';

const own = () => ({ storeId: 1000 });

standAll(storesRoutes, {
  StoreMain: own,
  StoreGoodsList: own,
  StoreCateList: own,
  StoreSearch: own,
  StoreList: () => ({ queryString: '' }),
  StoreMember: own,
  StoreFile: own,
});
