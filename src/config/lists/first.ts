export { Bullet_Table } from '../data/Bullet_Table';
export { FlyShow_Table } from '../data/FlyShow_Table';
export { Gun_skin_Table } from '../data/Gun_skin_Table';
export { GunLvUp_Table } from '../data/GunLvUp_Table';
export { GunShow_Table } from '../data/GunShow_Table';
export { Net_Table } from '../data/Net_Table';
export { RoomType_Table } from '../data/RoomType_Table';
