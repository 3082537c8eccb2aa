/*
 * Turns an icon key, which may be missing or unknown, into an icon component. One table is the
 * source of the valid keys: the ResourceIcon type is derived from it, and isResourceIcon tests
 * strings against it at run time. resourceTypeIcon runs that test before its lookup, so it has a
 * component to return for any input.
 */
import { ArmchairIcon } from '#src/design-icons/ArmchairIcon.tsx';
import { BackDottedLineIcon } from '#src/design-icons/BackDottedLineIcon.tsx';
import { BarbellIcon } from '#src/design-icons/BarbellIcon.tsx';
import { BarberChairIcon } from '#src/design-icons/BarberChairIcon.tsx';
import { BeautyMaskIcon } from '#src/design-icons/BeautyMaskIcon.tsx';
import { BedIcon } from '#src/design-icons/BedIcon.tsx';
import { BicycleIcon } from '#src/design-icons/BicycleIcon.tsx';
import { BrushIcon } from '#src/design-icons/BrushIcon.tsx';
import { CameraAddIcon } from '#src/design-icons/CameraAddIcon.tsx';
import { CarIcon } from '#src/design-icons/CarIcon.tsx';
import { ChairIcon } from '#src/design-icons/ChairIcon.tsx';
import { DoorIcon } from '#src/design-icons/DoorIcon.tsx';
import { DropIcon } from '#src/design-icons/DropIcon.tsx';
import { FireIcon } from '#src/design-icons/FireIcon.tsx';
import { FlowerLotusIcon } from '#src/design-icons/FlowerLotusIcon.tsx';
import { HairDryerIcon } from '#src/design-icons/HairDryerIcon.tsx';
import { HandsPrayingIcon } from '#src/design-icons/HandsPrayingIcon.tsx';
import { HeadsetIcon } from '#src/design-icons/HeadsetIcon.tsx';
import { HeartIcon } from '#src/design-icons/HeartIcon.tsx';
import { HeartArrowIcon } from '#src/design-icons/HeartArrowIcon.tsx';
import { KeyIcon } from '#src/design-icons/KeyIcon.tsx';
import { LightningIcon } from '#src/design-icons/LightningIcon.tsx';
import { NailIcon } from '#src/design-icons/NailIcon.tsx';
import { NineDotsIcon } from '#src/design-icons/NineDotsIcon.tsx';
import { PawIcon } from '#src/design-icons/PawIcon.tsx';
import { ShowerIcon } from '#src/design-icons/ShowerIcon.tsx';
import { SneakerMoveIcon } from '#src/design-icons/SneakerMoveIcon.tsx';
import { SnowflakeIcon } from '#src/design-icons/SnowflakeIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { SteamIcon } from '#src/design-icons/SteamIcon.tsx';
import { SunHorizonIcon } from '#src/design-icons/SunHorizonIcon.tsx';
import { SwimmingPoolIcon } from '#src/design-icons/SwimmingPoolIcon.tsx';
import { TableMassageIcon } from '#src/design-icons/TableMassageIcon.tsx';
import { ThermometerIcon } from '#src/design-icons/ThermometerIcon.tsx';
import { TowelIcon } from '#src/design-icons/TowelIcon.tsx';
import { WaveIcon } from '#src/design-icons/WaveIcon.tsx';

/**
 * Look keys up here rather than deriving them from component names, since some differ: 'wax' gives
 * DropIcon, 'pool' gives SwimmingPoolIcon and 'sparkling' gives SparkleIcon. After a key is
 * renamed, values that still hold the old one show the door. The 'door' entry itself must stay,
 * because resourceTypeIcon falls back to it.
 */
export const RESOURCE_TYPE_ICONS = {
  bed: BedIcon,
  chair: ChairIcon,
  'barber-chair': BarberChairIcon,
  armchair: ArmchairIcon,
  'table-massage': TableMassageIcon,
  door: DoorIcon,
  nail: NailIcon,
  'sun-horizon': SunHorizonIcon,
  thermometer: ThermometerIcon,
  steam: SteamIcon,
  pool: SwimmingPoolIcon,
  wave: WaveIcon,
  wax: DropIcon,
  'hair-dryer': HairDryerIcon,
  'nine-dots': NineDotsIcon,
  shower: ShowerIcon,
  snowflake: SnowflakeIcon,
  'hands-praying': HandsPrayingIcon,
  'back-dotted-line': BackDottedLineIcon,
  'flower-lotus': FlowerLotusIcon,
  headset: HeadsetIcon,
  key: KeyIcon,
  'camera-add': CameraAddIcon,
  'sneaker-move': SneakerMoveIcon,
  bicycle: BicycleIcon,
  car: CarIcon,
  'beauty-mask': BeautyMaskIcon,
  paw: PawIcon,
  'heart-arrow': HeartArrowIcon,
  barbell: BarbellIcon,
  heart: HeartIcon,
  lightning: LightningIcon,
  brush: BrushIcon,
  fire: FireIcon,
  sparkling: SparkleIcon,
  towel: TowelIcon,
};

/**
 * Follows the table, so a new entry there extends this union without a second list to maintain.
 */
export type ResourceIcon = keyof typeof RESOURCE_TYPE_ICONS;

/**
 * Object.hasOwn ignores inherited names; with `in`, a value such as 'toString' would pass as an
 * icon. Null and undefined give false.
 */
export const isResourceIcon = (value: string | null | undefined): value is ResourceIcon =>
  Object.hasOwn(RESOURCE_TYPE_ICONS, value ?? '');

/**
 * For example, 'car' gives CarIcon, while null or 'spaceship' gives DoorIcon. The result doesn't
 * show that the fallback was used, so a caller that must know should ask isResourceIcon.
 */
export const resourceTypeIcon = (key: string | null | undefined) =>
  RESOURCE_TYPE_ICONS[isResourceIcon(key) ? key : 'door'];
