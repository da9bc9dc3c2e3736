import { UserModel } from '../model/UserModel';
import { Director } from '../screens/Director';

/** The player on this device, by id; 0 before the login. */
export const myId = (): number => (Director.hasModel(UserModel) ? Director.getModelByKey(UserModel).getUserId() : 0);
export const isMe = (userId: number): boolean => Number(userId) === myId();
