export { EquipEffect_Table } from '../data/EquipEffect_Table';
export { GBShow_Table } from '../data/GBShow_Table';
export { Gmlevel_Table } from '../data/Gmlevel_Table';
export { Gun_Table } from '../data/Gun_Table';
export { GunWing_UP_Table } from '../data/GunWing_UP_Table';
export { Msshow_Table } from '../data/Msshow_Table';
export { SqShow_Table } from '../data/SqShow_Table';
export { TFLevel_Table } from '../data/TFLevel_Table';
