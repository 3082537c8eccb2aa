import { ActivityIcon } from '#src/design-icons/ActivityIcon.tsx';
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { CameraIcon } from '#src/design-icons/CameraIcon.tsx';
import { ChatTextIcon } from '#src/design-icons/ChatTextIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { DoorIcon } from '#src/design-icons/DoorIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import { KeyIcon } from '#src/design-icons/KeyIcon.tsx';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { TicketIcon } from '#src/design-icons/TicketIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/** Each subject has the same picture on every empty screen. */
export const SUBJECT_ICONS = {
  activity: ActivityIcon,
  calendar: CalendarIcon,
  documents: FileIcon,
  messages: ChatTextIcon,
  money: CoinIcon,
  news: BellIcon,
  people: UsersIcon,
  pictures: CameraIcon,
  places: DoorIcon,
  prepaid: TicketIcon,
  products: PackageIcon,
  reviews: StarIcon,
  sales: ReceiptIcon,
  secrets: KeyIcon,
  services: TagIcon,
  unseen: EyeSlashIcon,
} satisfies Record<string, DesignIconComponent>;
