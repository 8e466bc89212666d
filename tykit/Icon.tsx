import type { LucideIcon } from 'lucide-react-native';
import Aperture from 'lucide-react-native/icons/aperture';
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import Bell from 'lucide-react-native/icons/bell';
import Calendar from 'lucide-react-native/icons/calendar';
import Camera from 'lucide-react-native/icons/camera';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import ChevronsUp from 'lucide-react-native/icons/chevrons-up';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import CircleX from 'lucide-react-native/icons/circle-x';
import Clock from 'lucide-react-native/icons/clock';
import Coins from 'lucide-react-native/icons/coins';
import Copy from 'lucide-react-native/icons/copy';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Crown from 'lucide-react-native/icons/crown';
import Download from 'lucide-react-native/icons/download';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import FileText from 'lucide-react-native/icons/file-text';
import Filter from 'lucide-react-native/icons/filter';
import Gift from 'lucide-react-native/icons/gift';
import Headphones from 'lucide-react-native/icons/headphones';
import Heart from 'lucide-react-native/icons/heart';
import House from 'lucide-react-native/icons/house';
import Image from 'lucide-react-native/icons/image';
import Info from 'lucide-react-native/icons/info';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import List from 'lucide-react-native/icons/list';
import Lock from 'lucide-react-native/icons/lock';
import LogOut from 'lucide-react-native/icons/log-out';
import Mail from 'lucide-react-native/icons/mail';
import MapPin from 'lucide-react-native/icons/map-pin';
import Maximize2 from 'lucide-react-native/icons/maximize-2';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Mic from 'lucide-react-native/icons/mic';
import Minus from 'lucide-react-native/icons/minus';
import Package from 'lucide-react-native/icons/package';
import Pause from 'lucide-react-native/icons/pause';
import Pencil from 'lucide-react-native/icons/pencil';
import Phone from 'lucide-react-native/icons/phone';
import Play from 'lucide-react-native/icons/play';
import Plus from 'lucide-react-native/icons/plus';
import QrCode from 'lucide-react-native/icons/qr-code';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import ScanLine from 'lucide-react-native/icons/scan-line';
import Search from 'lucide-react-native/icons/search';
import Settings from 'lucide-react-native/icons/settings';
import Share2 from 'lucide-react-native/icons/share-2';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import Star from 'lucide-react-native/icons/star';
import Store from 'lucide-react-native/icons/store';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import Ticket from 'lucide-react-native/icons/ticket';
import Trash2 from 'lucide-react-native/icons/trash-2';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Truck from 'lucide-react-native/icons/truck';
import Upload from 'lucide-react-native/icons/upload';
import User from 'lucide-react-native/icons/user';
import Users from 'lucide-react-native/icons/users';
import Volume2 from 'lucide-react-native/icons/volume-2';
import VolumeX from 'lucide-react-native/icons/volume-x';
import Wallet from 'lucide-react-native/icons/wallet';
import X from 'lucide-react-native/icons/x';
import { look } from './look';

/** Pictograms by their role in the app. */
const icons = {
  add: Plus,
  alert: TriangleAlert,
  back: ChevronLeft,
  bell: Bell,
  calendar: Calendar,
  call: Phone,
  camera: Camera,
  card: CreditCard,
  cart: ShoppingCart,
  categories: LayoutGrid,
  chat: MessageCircle,
  check: Check,
  checked: CircleCheck,
  clear: CircleX,
  close: X,
  coin: Coins,
  copy: Copy,
  coupon: Ticket,
  crown: Crown,
  delete: Trash2,
  down: ChevronDown,
  download: Download,
  edit: Pencil,
  enlarge: Maximize2,
  file: FileText,
  filter: Filter,
  gift: Gift,
  help: CircleQuestionMark,
  hide: EyeOff,
  home: House,
  info: Info,
  invoice: FileText,
  like: Heart,
  list: List,
  location: MapPin,
  lock: Lock,
  logout: LogOut,
  mail: Mail,
  minus: Minus,
  moments: Aperture,
  more: Ellipsis,
  muted: VolumeX,
  next: ChevronRight,
  package: Package,
  pause: Pause,
  people: Users,
  photo: Image,
  play: Play,
  qrcode: QrCode,
  refresh: RefreshCw,
  safe: ShieldCheck,
  scan: ScanLine,
  search: Search,
  service: Headphones,
  settings: Settings,
  share: Share2,
  show: Eye,
  sort: ArrowUpDown,
  sortDown: ArrowDown,
  sortUp: ArrowUp,
  star: Star,
  store: Store,
  thumb: ThumbsUp,
  time: Clock,
  toTop: ChevronsUp,
  truck: Truck,
  unchecked: Circle,
  up: ChevronUp,
  upload: Upload,
  user: User,
  voice: Mic,
  volume: Volume2,
  wallet: Wallet,
} satisfies Record<string, LucideIcon>;

export type IconName = keyof typeof icons;

interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  /** Filled with its colour instead of drawn in lines: a heart or star that has been given. */
  filled?: boolean;
}

export function Icon({ name, size = 20, color = look.ink, filled }: IconProps) {
  const Drawing = icons[name];
  // Handed over whole: the browser's types of these drawings lack the colour.
  const pen = { size, color, fill: filled ? color : 'none', strokeWidth: 1.75 };
  return <Drawing {...pen} />;
}
