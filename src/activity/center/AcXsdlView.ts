/*
 * Shows one card for each entry of ROOMS, with the room's name, a picture and the gun it calls
 * for, and takes the player there on a tap. The cards are filled once from the tables in the
 * constructor, and no server message is involved.
 */
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_Gun_Table } from '../../config/guns';
import { T_RoomType_Table } from '../../config/rooms';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { um } from '../../core/session/player';
import { gotoRoom, lacksFor } from '../../core/session/rooms';
import { Component } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';

const CARD = { width: 280, height: 400 };
/**
 * A card's width and a gap of 18: the three cards take up 2 × 298 + 280 = 876.
 */
const STEP = 298;
const ROOMS = [
  [Room.ROOM6, 'charge_106_png'],
  [Room.EnergyRoom_Middle, 'heap_energy3_png'],
  [Room.EnergyRoom_High, 'heap_energy6_png'],
] as const;

const { carved, words, bar, button } = wearing('center');
const CardSkin = group(CARD, bar(ALL)).with({
  nameLab: carved('', 32, { centerX: 0, y: 26 }),
  purseBmp: picture('', { x: CARD.width / 2, y: 176, middle: true }),
  needLab: words('', { centerX: 0, y: 268, size: 25 }),
  goBtn: button('前往', { x: CARD.width / 2, y: 346, width: 190, height: 70 }),
});
class RoomCard extends skinned(CardSkin, Component) {}

/** Ways into the rooms where most is to be won. */
export class AcXsdlView extends skinned(group(PAGE), EventPage) {
  constructor() {
    super();
    ROOMS.forEach(([id, art], i) => {
      const room = T_RoomType_Table.getVoByKey(id);
      const isEnergy = CONFIG.isEnergy(id);
      const card = this.addChild(new RoomCard());
      card.position.set(STEP * i, 24);
      card.nameLab.text = room?.name ?? '';
      card.purseBmp.key = art;
      // The room names its lowest gun by id, and the gun's record holds the rate. If either record
      // is missing, the rate is 0 and the card is still built.
      const rate = T_Gun_Table.getVoByKey(room?.gunInterval[0] ?? 0)?.bulletNum ?? 0;
      card.needLab.text = `${CONFIG.expandGunRate(rate)}炮以上`;
      // Who needs a better gun isn't sent for a VIP level first.
      this.bindClick(card.goBtn, () => {
        // Anything lacksFor answers as lacking keeps the player here. The last argument tells
        // gotoRoom whether the player is in the hall now.
        if (!lacksFor(id, isEnergy)) gotoRoom(id, isEnergy, um().getRoomType() === Room.HALL);
      });
    });
  }
}
