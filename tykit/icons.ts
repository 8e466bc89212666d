/*
 * Holds the app's vocabulary of icons: a table from a role, such as `back`, to lucide's drawing
 * data, such as that of `chevron-left`. Callers name the role, so the icon behind it can be
 * exchanged here without touching them. `pictogram` looks up the role, calls the function found
 * there and returns the data; it draws nothing itself. The values are functions so that an import
 * is read at that call and not while the table is built, which lets a bundler that inlines
 * requires put off the icon's module. `IconName` is derived from the table's keys, so the two
 * can't drift apart.
 */
import { __iconData as Aperture } from 'lucide-react-native/icons/aperture';
import { __iconData as ArrowDown } from 'lucide-react-native/icons/arrow-down';
import { __iconData as ArrowUp } from 'lucide-react-native/icons/arrow-up';
import { __iconData as ArrowUpDown } from 'lucide-react-native/icons/arrow-up-down';
import { __iconData as Bell } from 'lucide-react-native/icons/bell';
import { __iconData as Calendar } from 'lucide-react-native/icons/calendar';
import { __iconData as Camera } from 'lucide-react-native/icons/camera';
import { __iconData as Check } from 'lucide-react-native/icons/check';
import { __iconData as ChevronDown } from 'lucide-react-native/icons/chevron-down';
import { __iconData as ChevronLeft } from 'lucide-react-native/icons/chevron-left';
import { __iconData as ChevronRight } from 'lucide-react-native/icons/chevron-right';
import { __iconData as ChevronUp } from 'lucide-react-native/icons/chevron-up';
import { __iconData as ChevronsUp } from 'lucide-react-native/icons/chevrons-up';
import { __iconData as Circle } from 'lucide-react-native/icons/circle';
import { __iconData as CircleCheck } from 'lucide-react-native/icons/circle-check';
import { __iconData as CircleQuestionMark } from 'lucide-react-native/icons/circle-question-mark';
import { __iconData as CircleX } from 'lucide-react-native/icons/circle-x';
import { __iconData as Clock } from 'lucide-react-native/icons/clock';
import { __iconData as Coins } from 'lucide-react-native/icons/coins';
import { __iconData as Copy } from 'lucide-react-native/icons/copy';
import { __iconData as CreditCard } from 'lucide-react-native/icons/credit-card';
import { __iconData as Crown } from 'lucide-react-native/icons/crown';
import { __iconData as Download } from 'lucide-react-native/icons/download';
import { __iconData as Ellipsis } from 'lucide-react-native/icons/ellipsis';
import { __iconData as Eye } from 'lucide-react-native/icons/eye';
import { __iconData as EyeOff } from 'lucide-react-native/icons/eye-off';
import { __iconData as FileText } from 'lucide-react-native/icons/file-text';
import { __iconData as Flashlight } from 'lucide-react-native/icons/flashlight';
import { __iconData as Filter } from 'lucide-react-native/icons/funnel';
import { __iconData as Gift } from 'lucide-react-native/icons/gift';
import { __iconData as Headphones } from 'lucide-react-native/icons/headphones';
import { __iconData as Heart } from 'lucide-react-native/icons/heart';
import { __iconData as House } from 'lucide-react-native/icons/house';
import { __iconData as Image } from 'lucide-react-native/icons/image';
import { __iconData as Info } from 'lucide-react-native/icons/info';
import { __iconData as LayoutGrid } from 'lucide-react-native/icons/layout-grid';
import { __iconData as List } from 'lucide-react-native/icons/list';
import { __iconData as Lock } from 'lucide-react-native/icons/lock';
import { __iconData as LogOut } from 'lucide-react-native/icons/log-out';
import { __iconData as Mail } from 'lucide-react-native/icons/mail';
import { __iconData as MapPin } from 'lucide-react-native/icons/map-pin';
import { __iconData as Maximize2 } from 'lucide-react-native/icons/maximize-2';
import { __iconData as MessageCircle } from 'lucide-react-native/icons/message-circle';
import { __iconData as Mic } from 'lucide-react-native/icons/mic';
import { __iconData as Minus } from 'lucide-react-native/icons/minus';
import { __iconData as Package } from 'lucide-react-native/icons/package';
import { __iconData as Pause } from 'lucide-react-native/icons/pause';
import { __iconData as Pencil } from 'lucide-react-native/icons/pencil';
import { __iconData as Phone } from 'lucide-react-native/icons/phone';
import { __iconData as Play } from 'lucide-react-native/icons/play';
import { __iconData as Plus } from 'lucide-react-native/icons/plus';
import { __iconData as QrCode } from 'lucide-react-native/icons/qr-code';
import { __iconData as RefreshCw } from 'lucide-react-native/icons/refresh-cw';
import { __iconData as ScanLine } from 'lucide-react-native/icons/scan-line';
import { __iconData as Search } from 'lucide-react-native/icons/search';
import { __iconData as Settings } from 'lucide-react-native/icons/settings';
import { __iconData as Share2 } from 'lucide-react-native/icons/share-2';
import { __iconData as ShieldCheck } from 'lucide-react-native/icons/shield-check';
import { __iconData as ShoppingCart } from 'lucide-react-native/icons/shopping-cart';
import { __iconData as Star } from 'lucide-react-native/icons/star';
import { __iconData as Store } from 'lucide-react-native/icons/store';
import { __iconData as ThumbsUp } from 'lucide-react-native/icons/thumbs-up';
import { __iconData as Ticket } from 'lucide-react-native/icons/ticket';
import { __iconData as Trash2 } from 'lucide-react-native/icons/trash';
import { __iconData as TriangleAlert } from 'lucide-react-native/icons/triangle-exclamation-point';
import { __iconData as Truck } from 'lucide-react-native/icons/truck';
import { __iconData as Upload } from 'lucide-react-native/icons/upload';
import { __iconData as User } from 'lucide-react-native/icons/user';
import { __iconData as Users } from 'lucide-react-native/icons/users';
import { __iconData as Volume2 } from 'lucide-react-native/icons/volume-2';
import { __iconData as VolumeX } from 'lucide-react-native/icons/volume-x';
import { __iconData as Wallet } from 'lucide-react-native/icons/wallet';
import { __iconData as X } from 'lucide-react-native/icons/x';
import type { shapes } from './shapes';

/**
 * The view of lucide's icon data that callers get. `pictogram` casts to this type, and a cast
 * checks nothing at run time: before adding an icon, make sure that `shapes` has each element the
 * icon is made of.
 */
interface Pictogram {
  /**
   * Optional, so a reader needs a default of its own; nothing in this module sets one.
   */
  size?: number;
  /**
   * Pairs of an SVG element and its attributes, such as `['path', { d: '…' }]`, in painting order:
   * a later shape lies over an earlier one. The element's name must be a key of `shapes`, which is
   * imported as a type only, so this module doesn't load it.
   */
  node: [shape: keyof typeof shapes, measures: object][];
}

/** Icons by their role in the app. Each definition is loaded when the icon is first drawn. */
const icons = {
  // The arrow function matters: a plain `add: Plus` would read the import while the table is
  // built, and `satisfies` rejects it.
  add: () => Plus,
  // `TriangleAlert` is a local name; the data come from lucide's `triangle-exclamation-point`.
  alert: () => TriangleAlert,
  // Chevrons serve for moving about (`back`, `next`, `up`, `down`), while arrows with a shaft are
  // kept for sorting.
  back: () => ChevronLeft,
  bell: () => Bell,
  calendar: () => Calendar,
  call: () => Phone,
  camera: () => Camera,
  card: () => CreditCard,
  cart: () => ShoppingCart,
  categories: () => LayoutGrid,
  chat: () => MessageCircle,
  // The bare tick. `checked` is the tick in a circle and forms a pair with `unchecked`, the empty
  // circle, so those two should be exchanged together.
  check: () => Check,
  checked: () => CircleCheck,
  // A cross in a circle, to tell it from the bare cross of `close`.
  clear: () => CircleX,
  close: () => X,
  coin: () => Coins,
  copy: () => Copy,
  coupon: () => Ticket,
  crown: () => Crown,
  // `Trash2` is a local name; the data come from lucide's `trash`.
  delete: () => Trash2,
  down: () => ChevronDown,
  download: () => Download,
  edit: () => Pencil,
  enlarge: () => Maximize2,
  file: () => FileText,
  // `Filter` is a local name; the data come from lucide's `funnel`.
  filter: () => Filter,
  gift: () => Gift,
  help: () => CircleQuestionMark,
  hide: () => EyeOff,
  home: () => House,
  info: () => Info,
  // Shares its drawing with `file`. The roles are separate, so either can get another icon without
  // changing the other.
  invoice: () => FileText,
  like: () => Heart,
  list: () => List,
  location: () => MapPin,
  lock: () => Lock,
  logout: () => LogOut,
  mail: () => Mail,
  minus: () => Minus,
  moments: () => Aperture,
  more: () => Ellipsis,
  muted: () => VolumeX,
  next: () => ChevronRight,
  package: () => Package,
  pause: () => Pause,
  people: () => Users,
  // `Image` is lucide's drawing data here, neither a component nor the browser's global of that
  // name.
  photo: () => Image,
  play: () => Play,
  qrcode: () => QrCode,
  refresh: () => RefreshCw,
  safe: () => ShieldCheck,
  scan: () => ScanLine,
  search: () => Search,
  service: () => Headphones,
  settings: () => Settings,
  share: () => Share2,
  show: () => Eye,
  // Arrows in both directions; `sortDown` and `sortUp` have one direction each.
  sort: () => ArrowUpDown,
  sortDown: () => ArrowDown,
  sortUp: () => ArrowUp,
  star: () => Star,
  store: () => Store,
  thumb: () => ThumbsUp,
  time: () => Clock,
  toTop: () => ChevronsUp,
  truck: () => Truck,
  unchecked: () => Circle,
  up: () => ChevronUp,
  torch: () => Flashlight,
  upload: () => Upload,
  user: () => User,
  voice: () => Mic,
  volume: () => Volume2,
  wallet: () => Wallet,
} satisfies Record<string, () => unknown>;

/**
 * The union of the table's keys. It stays exact because the table uses `satisfies`: an annotation
 * as `Record<string, …>` would widen it to `string`, and a misspelt name would compile and then
 * fail in `pictogram`, which has no fallback.
 */
export type IconName = keyof typeof icons;

/** The shapes of an icon. */
export const pictogram = (name: IconName) => icons[name]() as Pictogram;
